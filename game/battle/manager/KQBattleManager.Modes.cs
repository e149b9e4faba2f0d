/// <summary>Whose turn it is: the story's or the player's.</summary>
public partial class KQBattleManager
{
    const float FadeToStory = 3, FadeToBattle = 2;

    /// <summary>Seconds from the decision until everybody may fight, also in a world that is slowed down meanwhile.</summary>
    const float UntilFight = 1;

    IEnumerator? _controlModeCoroutine;

    /// <summary>The player fights; otherwise a story is told.</summary>
    public bool InControlMode { get; set; }

    public void StoryMode()
    {
        InControlMode = false;
        networkManager.State = State.Pending;
        if (DeafeatedPage || ProtecteeLost || MyHero is { Dead: true }) RaiseFallen();
        if (!won) CloseDefeat();
        UseStick(false);
        foreach (var member in Everybody()) member.StoryMode();
        if (MyHero.IsAlive())
        {
            MyHero.AttackReceiver.active = false;
            MyHero.AttackAllowed = false;
        }
        BackgroundMusicFadeTo(BgmState.Story, FadeToStory);
        HideArrows();
        _dialogueIsolate?.clear();
        ShowAlone(_pagePortraitDialogue);
    }

    /// <summary>Hands the battle to the player. The routine ends when everybody fights.</summary>
    public Routine ControlMode()
    {
        if (MyHero is { Dead: true }) MyHero.Revive();              // the dead can't take it
        if (ProtecteeLost) RaiseFallen();                           // and without whom he protects there is nothing to fight for
        CloseDefeat();
        StopRoutine(_controlModeCoroutine);
        networkManager.State = State.Active;
        return StartRoutine(_controlModeCoroutine = GiveControl());
    }

    IEnumerator GiveControl()
    {
        Resume();
        Clock.Scale = 1;                                            // slow motion that a story has left behind
        // Who is helped up is spared until he stands, as everybody who gets up.
        if (MyHero.IsAlive() && MyHero.state != MyHero.stateRevive) MyHero.AttackReceiver.active = true;
        BackgroundMusicFadeTo(LastBlowFell ? BgmState.Story : BgmState.Battle, FadeToBattle);
        _dialogueIsolate?.clear();
        Show(_pagePortraitDialogue, false);
        UseStick(true);
        InControlMode = true;
        led.Clear();
        FollowHero();
        for (var left = UntilFight; left > 0; left -= Clock.PlayedDelta) yield return null;
        // A cut scene that began meanwhile keeps the screen, and so do the cheers.
        if (!InControlMode || won) yield break;
        _uiBattle?.pageIsolate("control");
        Show(_pageUIControl?.Transform.Parent, true);
        Show(_pageUIControl, true);
        foreach (var member in Everybody()) member.BattleMode();
    }

    IKQTeamMember[] Everybody() => [.. teamAlly.Alives, .. teamEnemy.Alives];

    void UseStick(bool yes)
    {
        if (InputManger.IsAlive()) InputManger.Enabled = yes;
    }
}
