using KQMaintitle;

namespace Content.Title.First;

/// <summary>The screens of the first title, and the ways between them.</summary>
sealed class FirstTitle(KQMaintitleManager manager)
{
    public readonly KQMaintitleManager Manager = manager;
    public KQMaintitleTopbar Topbar = null!;

    /// <summary>All that is seen while the player is signed in, and in it the pages that take each other's place.</summary>
    public SceneObject? Main, Pages;
    public SceneObject? Entrance, Bag, Status, Team, Social, Store, Casino, Talents, Account;
    public KQMaintitleMission? Mission;
    public KQMaintitleSlots? Slots;
    public KQMaintitleHeroSelect? Heroes;
    public KQMaintitleSignup? SignUp;

    public void Home() => MivolFSM.transit(Entrance!);

    public void Open(SceneObject? page)
    {
        MivolFSM.transit(Main!);
        Heroes!.Object.SetActive(false);
        Pages!.SetActive(true);
        MivolFSM.transit(page!);
    }

    public void OpenMissions(bool contracts)
    {
        Open(Entrance);
        KQMaintitleMission.isContracts = contracts;
        Open(Mission!.Object);
    }

    public void OpenHeroes()
    {
        MivolFSM.transit(Main!);
        Topbar.popHeroSelectionPage();
    }

    /// <summary>The page knows two portraits: the first hero's, and one for whoever else is chosen.</summary>
    public void OpenTalents()
    {
        Talents!.Get<KQMaintittleSkill>()!._heroCherry = Resources.Load<Sprite>($"Portraits/{Brivor.Instance.UserData.HeroMain}");
        Open(Talents);
    }

    public void OpenBag()
    {
        Slots!.slotsShow("Weapon");
        Open(Bag);
    }
}
