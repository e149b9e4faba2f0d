using static KQBackend.Achievement;

public partial class KQMaintitleManager
{
    /// <summary>The title comes after a battle: no login, and after a victory the result.</summary>
    [WorldState] public static bool backFromBattle;

    /// <summary>The hints come again; the next save of the profile keeps that.</summary>
    public static void ResetTutorial()
    {
        foreach (var hint in (ReadOnlySpan<KQBackend.Achievement>)[tutorialStatus, tutorialMission, tutorialCasino, tutorialEquipment, tutorialSkill,
            tutorialSquad, tutorialTeammate, TutorialCrafting, TutorialDifficulty, TutorialDifficultyHint])
            Me.Achievements.Remove(hint);
        Hub.PopMessegeFillConfirm("成功重置教學提示!");
    }
}
