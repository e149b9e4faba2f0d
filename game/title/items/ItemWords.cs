/// <summary>
/// What players read of the plain equipment with which everybody begins: the catalogue knows only its ids. Everything else
/// bears its own words.
/// </summary>
public static class ItemWords
{
    /// <summary>
    /// The arguments run Chinese, English, Japanese for the name, then the same for the
    /// description. All six are strings, so a swapped pair still compiles and only shows up on
    /// screen.
    /// </summary>
    sealed record Words(string Chinese, string English, string Japanese, string About, string AboutEnglish, string AboutJapanese)
    {
        /// <summary>
        /// Computed at each read and not stored, so a change of language takes effect without
        /// building the table again.
        /// </summary>
        public string Name => In(Chinese, English, Japanese);
        public string Description => In(About, AboutEnglish, AboutJapanese);
    }

    /// <summary>
    /// Membership alone also decides kind and story: an id entered here changes all four Shown
    /// methods at once. Because entries are set through the indexer, a repeated id would silently
    /// replace the earlier one instead of throwing.
    /// </summary>
    [Kept("data")] static readonly Dictionary<ItemId, Words> plain = new()
    {
        [ItemId.standard_armor] = new("新人背心", "Rookie vest", "新人ベスト", "公司發的。前一位主人已經離職。", "Company issue. Its last owner has left the company.",
            "会社の支給品。前の持ち主は退職した。"),
        [ItemId.standard_pants] = new("新人長褲", "Rookie trousers", "新人ズボン", "口袋很多，都是破的。", "Many pockets, all of them torn.", "ポケットは多い。全部穴あき。"),
        [ItemId.standard_shoes] = new("新人跑鞋", "Rookie trainers", "新人シューズ", "跑得比殭屍快就夠了。", "Faster than a zombie is fast enough.", "ゾンビより速ければ十分。"),
        [ItemId.standard_gloves] = new("新人手套", "Rookie gloves", "新人グローブ", "左右手都能戴，都不太合。", "Fits either hand, neither well.", "左右兼用。どちらも合わない。"),
        [ItemId.standard_belt] = new("新人腰帶", "Rookie belt", "新人ベルト", "撐得住褲子，也撐得住面子。", "Holds up trousers and dignity.", "ズボンと体面を支える。"),
        [ItemId.standard_assaultkit] = new("新人護膝", "Rookie knee guards", "新人ひざ当て", "跪著求饒時很舒服。", "Comfortable when begging for mercy.", "命乞いのときも楽。"),
        [ItemId.standard_grenade] = new("新人手榴彈", "Rookie grenade", "新人グレネード", "先拉插銷，再丟。順序很重要。", "Pull the pin, then throw. In that order.",
            "ピンを抜いてから投げる。順番が大事。"),
        [ItemId.standard_food] = new("員工哈密瓜", "Staff melon", "社員用メロン", "員工福利，一人一顆。", "A perk of the job: one each.", "福利厚生。一人一玉。"),
        [ItemId.standard_potion] = new("員工冰淇淋", "Staff ice cream", "社員用アイス", "頭痛是正常的。", "The headache is normal.", "頭がキーンとするのは正常。"),
        [ItemId.standard_melee_gunblade] = new("練習用刀槍", "Practice knife gun", "練習用ガンブレード", "不知道先開槍還是先砍。", "Shoot first or cut first? Nobody knows.",
            "撃つか斬るか、迷う。"),
        [ItemId.standard_melee_hammer] = new("練習用大槌", "Practice hammer", "練習用ハンマー", "什麼都像釘子。", "Everything looks like a nail.", "何でも釘に見える。"),
        [ItemId.standard_weapon_katana] = new("練習用武士刀", "Practice katana", "練習用の刀", "切過很多西瓜。", "Has cut many melons.", "スイカはよく切れる。"),
        [ItemId.standard_weapon_shield] = new("練習用盾牌", "Practice shield", "練習用の盾", "躲在後面，人人都會。", "Anybody can hide behind it.", "隠れるだけなら誰でもできる。"),
        [ItemId.standard_weapon_pistol] = new("練習用手槍", "Practice pistol", "練習用ピストル", "打靶九十分，靶不會動。", "Ninety points at the range. Targets stand still there.",
            "射撃場では九十点。的は動かない。"),
        [ItemId.standard_weapon_pistol_hightAttackSpeed] = new("練習用快槍", "Practice fast pistol", "練習用速射ピストル", "手指比腦袋快。", "Fingers faster than thoughts.",
            "頭より指が速い。"),
        [ItemId.standard_weapon_rifle] = new("練習用步槍", "Practice rifle", "練習用ライフル", "請勿對著主管練習。", "Do not practise on the boss.", "上司で練習しないこと。"),
        [ItemId.standard_weapon_shotgun] = new("練習用散彈槍", "Practice shotgun", "練習用ショットガン", "不用瞄得很準。", "Aim roughly.", "だいたいで当たる。"),
        [ItemId.standard_weapon_smg] = new("練習用衝鋒槍", "Practice machine pistol", "練習用サブマシンガン", "彈殼要自己掃。", "Sweep up your own casings.", "薬莢は自分で片づける。"),
        [ItemId.standard_weapon_hmg] = new("練習用機槍", "Practice machine gun", "練習用マシンガン", "比你重，比你吵。", "Heavier and louder than you.", "あなたより重くてうるさい。"),
        [ItemId.standard_weapon_sniper] = new("練習用狙擊槍", "Practice sniper rifle", "練習用スナイパーライフル", "先吸氣，再想晚餐吃什麼。", "Breathe in. Think of dinner.",
            "息を吸って、夕飯を考える。"),
        [ItemId.imba_weapon_rifle] = new("老闆的步槍", "The boss's rifle", "社長のライフル", "只有老闆能用，沒人敢問。", "Only the boss may use it. Nobody asks.", "社長専用。誰も聞けない。"),
    };

    /// <summary>
    /// For standard_belt in Japanese this gives 新人ベルト; an id missing from the table falls through
    /// to the catalogue's own name.
    /// </summary>
    public static string ShownName(this IKQMInventory item) => plain.TryGetValue(item.Id, out var words) ? words.Name : item.Name;
    /// <summary>
    /// The catalogue's description is asked for in the current language, while the words from the
    /// table choose theirs through In.
    /// </summary>
    public static string ShownDescription(this IKQMInventory item) => plain.TryGetValue(item.Id, out var words) ? words.Description
        : item.description(Brivor.Instance.language);
    /// <summary>
    /// Every item in the table shares one kind, whatever category the catalogue gives it, so the
    /// words themselves aren't needed and the key is enough.
    /// </summary>
    public static string ShownKind(this IKQMInventory item) => plain.ContainsKey(item.Id) ? In("公司配備", "Company issue", "会社の支給品")
        : item.category(Brivor.Instance.language);
    /// <summary>
    /// Plain items get an empty text and not null, so callers can show or measure it like any
    /// other; the catalogue's story for them is not used.
    /// </summary>
    public static string ShownStory(this IKQMInventory item) => plain.ContainsKey(item.Id) ? "" : item.BackgroundStory;

    /// <summary>
    /// Callers must pass the texts in this order. Only Traditional Chinese and Japanese are
    /// matched; any other language reads the English text, so a language added to the enum works
    /// without an arm here.
    /// </summary>
    static string In(string chinese, string english, string japanese) => Brivor.Instance.language switch
    {
        Brivor.Language.TraditionalChinese => chinese,
        Brivor.Language.Japanese => japanese,
        _ => english,
    };
}
