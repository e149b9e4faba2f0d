using Halvemont.MobileGameBrivor.Model;
using Theatre.Streets;

namespace Content.Scenes.Stages;

/// <summary>What can be broken. The toolkit of the stages finds the parts by their order: the prop itself, what it holds, its light.</summary>
public sealed partial class StageSet
{
    /// <summary>Metres: from where a hero wakes a prop or is warned of it, and of the dead from their tomb.</summary>
    const float Near = 6, NearTank = 3, BesideTomb = 1.2f;

    /// <summary>Metres into the depth, where nobody has to go around it.</summary>
    public const float AtTheWall = 5;

    /// <summary>The share of a kick that the road takes in a second.</summary>
    const float TankDrag = 1, BallDrag = .5f;

    /// <summary>The share of its speed with which a ball comes back.</summary>
    const float BallBounce = .6f;

    /// <summary>Metres between the tanks of a row, and how far they stand out of line.</summary>
    const float RowStep = 2.2f, RowAside = .5f;
    const int InRow = 5;

    /// <summary>Finds that look after themselves: a new one is a line here. The toolkit of the stages looks after the others.</summary>
    static readonly Dictionary<string, Action<StageSet, float>> finds = new()
    {
        ["meal"] = (set, x) => set.Meal(x),
        ["ration"] = (set, x) => { if (!Brivor.Instance.FriendshipBoosted()) set.Meal(x); },
        ["ball"] = (_, x) => Football(x),
    };
    static readonly string[] toolkitFinds = ["gift", "tank", "treasure", "tomb", "dented", "row"];

    /// <summary>One hit bursts it.</summary>
    const string Dented = "/dented";

    static AnimatorClips Shaken(string name, float seconds) =>
        new AnimatorClips(name).State(name, seconds, s => s.Turn("", 0, -7, 0, .04f).Turn("", -7, 6, .04f, .1f).Turn("", 6, -4, .1f, .22f).Turn("", -4, 0, .22f, .4f));

    static readonly AnimatorClips giftShakes = Shaken("giftBoxAnim", .8f), treasureShakes = Shaken("treasureBoxAnim", .8f), tankShakes = Shaken("gasTankAnim", .82f);
    static readonly AnimatorClips tombShakes = Shaken("TombOnHurt", 1.2f).State("TombOff", 1, s => s.Scale("", 1, 0, ease: Ease.In));
    static readonly AnimatorClips wakes = Shaken("TombOn", .5f), glows = new AnimatorClips("light").State("TombLight", .5f, s => s.Switch("Light", 0, true).Scale("Light", .3f, 1).Switch("Light", .5f, false));
    static readonly AnimatorClips giftLight = new AnimatorClips("light").State("giftBoxExitFxShowAnim", .5f, s => s.Scale("", 0, 1)).State("giftBoxExitFxAnim", .5f, s => s.Scale("", 1, 0));

    /// <summary>Comes to light when the hero is near.</summary>
    public Transform GiftBox(float x, float z = Middle)
    {
        var light = Make("Light", Hidden, With<Particles>(p => p.Effect = "FxExitLight"), With<Animator>(a => a.Clips = giftLight));
        var drops = Make("Drops", Drop("Cash", "Misc/Cash[dropItem]"), Drop("Drop Beef [dropItem]", "Misc/Beef[dropItem]"), Drop("Drop Pork [dropItem]", "Misc/Pork[dropItem]"));
        var body = Body("gift_box", giftShakes);
        var box = Make("Gift box", At(x, 0, z), body, drops, light, With<Collider>(c => (c.Radius, c.Trigger) = (Near, true)));
        box.Add<JuskGiftboxTriggerReport>(r => (r.FX_Exit, r._box, r._drops) = (light.Get<Animator>(), body, drops));
        return box.Transform;
    }

    /// <summary>Whatever it holds, the workshop has a use for some of it.</summary>
    public Transform TreasureBox(float x, float z = Middle) => Make("Treasure box", At(x, 0, z), Body("treasure_box", treasureShakes),
        Make("Drops", Make("Supper", Drop("Cake", "Misc/BattleSupplyHp[dropItem]"), Crafting(Material.Suger)), Make("Tools", Crafting(Material.Iron, -.5f), Drop("Refill", "Misc/SlotRefill[dropItem]"), Crafting(Material.Bomb)),
            Make("Cellar", Crafting(Material.Milk, -.5f), Crafting(Material.Radiation)), Make("Tenant", Copy("Shells/[ZombieOrvik]", 0, 0), Crafting(Material.Cash)))).Transform;

    /// <summary>A kick sends it down the street.</summary>
    public Transform GasTank(float x, float z = Middle, string state = "")
    {
        var (tank, mark) = (Body("gas_tank" + state, tankShakes), Make("Mark", Hidden, With<Particles>(p => p.Effect = "FxTriangleMark")));
        tank.Name = "Tank";
        return Make("Gas tank", At(x, 0, z), tank, mark, Sensor(NearTank), With<Body>(b => (b.Gravity, b.Drag) = (false, TankDrag)),
            With<JuskGasTankTriggerReport>(r => r.FxTriangleMark = mark)).Transform;
    }

    /// <summary>Those who lie in it come out one by one when the hero is near.</summary>
    public Transform Tomb(float x, float z = Middle, params Minion[] dead)
    {
        var (stone, wreck) = (PropPictures.Find(PropPictures.Folder + "tomb")!, PropPictures.Find(PropPictures.Folder + "tomb/broken")!);
        var middle = At(0, stone.Size.Y / 2, 0);
        var back = Make("Back", middle, With<SpriteView>(v => v.Sprite = stone), With<Animator>(a => (a.Clips, a.Enabled) = (wakes, false)));
        var front = Make("Front", At(0, 0, -.2f), With<Animator>(a => (a.Clips, a.Enabled) = (glows, false)), Make("Light", Hidden, With<Particles>(p => p.Effect = "FxExitLight")));
        SceneObject[] fires = [.. ((float[])[-.75f, .75f]).Select(aside => Make("Ghost fire", At(aside, .1f, -.1f), With<Particles>(p => p.Effect = "GhostFire")))];
        var hurtBox = Make("Hurt box", middle, On(Layers.EnemyHurtBox), With<Collider>(c => (c.Radius, c.Trigger) = (stone.Size.X / 2, true)), With<KQAttackReceiver>());
        var ruin = Make("Wreck", At(0, wreck.Size.Y / 2, 0), Hidden, With<SpriteView>(v => v.Sprite = wreck));
        var body = Make("Tomb", With<Animator>(a => a.Clips = tombShakes), back, front, hurtBox, fires[0], fires[1]);
        var tomb = Make("Tomb", At(x, 0, z), body, ruin, Sensor(Near));
        tomb.Add<JuskTombTriggerReport>(r =>
        {
            (r.animBack, r.animFront, r.DestroyedTombObject) = (back.Get<Animator>(), front.Get<Animator>(), ruin);
            (r.AttackReceiveColliedr, r.TriggerColliedr, r.ghostFire1, r.ghostFire2) = (hurtBox.Get<Collider>(), tomb.Get<Collider>(), fires[0], fires[1]);
            r.enemy = [.. dead.Select((kind, i) => Unit<KQShellMinion>(kind, x + (i % 2 == 0 ? -BesideTomb : BesideTomb), z - .8f, shown: false))];
        });
        return tomb.Transform;
    }

    /// <summary>Whoever hits it sends it down the street.</summary>
    public static Transform Football(float x, float z = Middle + 1)
    {
        var picture = PropPictures.Find(PropPictures.Folder + "football")!;
        var radius = picture.Size.Y / 2;
        return Make("Football", At(x, radius, z), On(Layers.EnemyHurtBox), With<SpriteView>(v => v.Sprite = picture), With<Collider>(c => c.Radius = radius),
            With<Body>(b => (b.Drag, b.Bounce) = (BallDrag, BallBounce)), With<KQFootball>(f => f._rigidbody = f.Get<Body>())).Transform;
    }

    IEnumerable<Transform> RowOfTanks(float x) => Enumerable.Range(0, InRow).Select(i => GasTank(x + (i - InRow / 2) * RowStep, Middle + (i % 2 * 2 - 1) * RowAside, Dented));
    Transform DentedTank(float x) => GasTank(x, Middle, Dented);

    /// <summary>
    /// What lies in a street whose script doesn't care for it: "gift@34 tank@60 meal@64 treasure@70 ball@80 tomb@88". A "dented@40" tank and a
    /// "row@56" of them stand in the middle of the road, where a crowd must pass. A "ration@50" is a meal for who comes without another hero: a follower helps nobody up.
    /// </summary>
    public void Finds(string list)
    {
        var places = list.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(it => it.Split('@')).ToLookup(it => it[0], it => SourceText.Number(it[1]));
        string[] known = [.. finds.Keys, .. toolkitFinds];
        foreach (var unknown in places.Select(kind => kind.Key).Except(known)) Log.Error($"Finds.cs: {SourceFields.Unknown(unknown, known)}");
        foreach (var (kind, lay) in finds)
            foreach (var x in places[kind]) lay(this, x);
        if (!toolkitFinds.Any(places.Contains)) return;
        Make("Finds", With<StreetFinds>(it =>
        {
            it.GiftBoxes = [.. places["gift"].Select(x => GiftBox(x, AtTheWall))];
            it.GasTanks = [.. places["tank"].Select(x => GasTank(x, AtTheWall))];
            it.DentedTanks = [.. places["row"].SelectMany(RowOfTanks), .. places["dented"].Select(DentedTank)];
            it.TreasureBoxes = [.. places["treasure"].Select(x => TreasureBox(x, AtTheWall))];
            it.Tombs = [.. places["tomb"].Select(x => Tomb(x, AtTheWall, Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieDidaDaZez))];
        }));
    }

    static Trait Sensor(float radius) => With<Collider>(c => (c.Radius, c.Trigger) = (radius, true));

    static SceneObject Crafting(Material kind, float aside = .5f)
    {
        var drop = Drop($"{kind}", "Misc/ItemDropMaterial[dropItem]", aside);
        drop.GetBelow<KQItemDropMaterial>(includeInactive: true)!.Material = kind;
        return drop;
    }

    static SceneObject Drop(string name, string template, float aside = 0) => Make(name, At(aside, .4f, 0), Resources.Load<SceneObject>(template)!.Copy(Vector3.Zero, Quaternion.Identity));

    static SceneObject Body(string picture, AnimatorClips shaking)
    {
        var sprite = PropPictures.Find(PropPictures.Folder + picture)!;
        return Make(picture, At(0, sprite.Size.Y / 2, 0), On(Layers.EnemyHurtBox), With<SpriteView>(v => v.Sprite = sprite),
            With<Collider>(c => (c.Radius, c.Trigger) = (sprite.Size.X / 2, true)), With<KQAttackReceiver>(), With<Animator>(a => a.Clips = shaking));
    }
}
