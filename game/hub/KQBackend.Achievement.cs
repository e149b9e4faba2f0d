public static partial class KQBackend
{
    /// <summary>Achievements and tutorial marks. Profiles store the numbers.</summary>
    public enum Achievement
    {
        /// <summary>
        /// Numbers follow from the order, from none as 0 to storeUnlock as 7 and onwards. Add new
        /// marks at the end: one put in between shifts all that follow, and a stored 7 would then
        /// mean another achievement.
        /// </summary>
        none, selectYourHero, PepperUnlocked, CherryUnlocked, VodiUnlocked, VideroUnlocked, socialUnlock, storeUnlock,
        RoutineMissionUnlocked, StarterPack, tutorialMission, TutorialMissionRud, tutorialEquipment, tutorialStatus,
        tutorialTeammate, tutorialSquad, tutorialStore, TutorialStoreRud, tutorialCasino, tutorialContracts,
        tutorialSkill, tutorialSkillRud, TutorialPistol, TutorialArmor, TutorialGrenade, TutorialReload, TutorialDash,
        TutorialShotgun, TutorialHMG, TutorialSniper, TutorialSMG, TutorialSlave, TutorialMoral, TutorialRoutine,
        TutorialChallenge, TutorialUltra, TutorialDifficulty, TutorialDifficultyHint, TutorialCrafting,
        EnhanceMentInstruction,
    }
}
