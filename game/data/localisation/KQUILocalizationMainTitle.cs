/// <summary>The title screen's texts that another language would change.</summary>
public class KQUILocalizationMainTitle : Component
{
    /// <summary>
    /// Nullable, and so is each label inside it: a reader has to check both levels before it
    /// touches a text.
    /// </summary>
    [SceneSet] public KQUILocalizationMainTitleData? Data;
}

/// <summary>
/// It only holds references and writes no text itself, so a label named here changes its language
/// only when other code sets it.
/// </summary>
[SceneSet]
public class KQUILocalizationMainTitleData : KQMSheetUILocalization
{
    public Label? touchToStart, heroSelection, partnerSelection, noFriend, leaderDescription, offlineModeCheck, connectAgain,
        ExperienceMode, Account, SignOut, otherUserNameToConnect, SignOutAndDelLocaldata, userNameChange, passwordChange,
        fristBloodAward, routineDescription, luck;
    /// <summary>
    /// The list itself may be null as well as empty, so check it before looping or indexing.
    /// </summary>
    public List<Label>? luckBoost;
    public Label? increase, difficultyAddition, restoreSpeed, luckyRecoveryAfterBoost, luckUseUpAddition, haveLuckAddition,
        buyLuckAddition, luckTimeDescription, BuyLuck, friendBoost, friendBoostTime;
    public List<Label>? blackCoin;
    public Label? blackCoinDescription, learnMore;
    public List<Label>? requireCosts;
    public Label? require, UltimateChallengeAward, playerLevel, affectPublicName, ChickTriple, pre_DeviceAlt, resetInstruction,
        deleteCache, loginAction, normal, efficacy, nomessage;
}
