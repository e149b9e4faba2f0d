/// <summary>
/// The last blow of a mission: for a moment time holds its breath, the lights go down and the picture comes close to who
/// falls. The player keeps his hero in hand.
/// </summary>
public partial class KQBattleManager
{
    /// <summary>The pace of time, real seconds of it, and real seconds until it runs as ever.</summary>
    const float HeldBreath = .2f, HoldsBreath = .7f, BreathesOut = .6f;

    /// <summary>Metres from the hero: who falls further away isn't looked at.</summary>
    const float LooksAsFar = 9;

    /// <summary>Seconds in which the music steps back, until the fanfare.</summary>
    const float MusicStepsBack = 1;
    const string LastBlowSound = "lastBlow";

    public bool LastBlowFell { get; private set; }

    /// <summary>By the last blow or by the story: nobody else gets up to fight.</summary>
    internal bool FightIsOver => LastBlowFell || won;

    /// <summary>And no story is told: somebody may still come, call or strike.</summary>
    internal bool FightGoesOn => InControlMode && !FightIsOver;

    /// <summary>The picture comes close, also when a story shows something small.</summary>
    public bool CloseUp { get; set; }

    /// <summary>Nobody else will come, or it doesn't matter any more. Of several who fall at once the nearest one is looked at.</summary>
    public void LastBlow(IReadOnlyList<IKQTeamMember> fallen)
    {
        // A story has the picture for itself.
        if (LastBlowFell || leaving || fallen.Count == 0 || !InControlMode || MyHero.IsGone()) return;
        var lies = DeafeatedPage || MyHero.Dead;
        Decide();
        if (lies) return;
        var hero = MyHero;
        EventLog.Write("the last blow");
        StartRoutine(HoldBreath(hero, fallen.Select(member => member.Position).MinBy(place => Vector3.Distance(place, hero.Position))));
    }

    /// <summary>The mission has reached its goal, and nobody is lost any more: not who fell together with the last enemy, nor who waits for a friend's help.</summary>
    public void Decide()
    {
        if (LastBlowFell || leaving) return;
        LastBlowFell = true;
        if (!DeafeatedPage && MyHero is not { Dead: true }) return;
        CloseDefeat();
        MivolAlarm.Invoke(GetUp, UntilRaised);
    }

    void GetUp()
    {
        // A story or the cheers have raised everybody.
        if (InControlMode && !won && !leaving) ControlMode();
    }

    IEnumerator HoldBreath(KQShellHero hero, Vector3 place)
    {
        KQAudio.Play2D(LastBlowSound);
        BackgroundMusicFadeTo(BgmState.Story, MusicStepsBack);
        StreetView.Main?.Darken(this);
        SceneObject? look = null;
        if (Vector3.Distance(place, hero.Position) < LooksAsFar)
        {
            look = new SceneObject("LastBlow");
            look.Transform.Position = (place + hero.Position) / 2;
            watchAndFollow(look.Transform);
        }
        CloseUp = true;
        for (var time = 0f; time < HoldsBreath + BreathesOut; time += Clock.PlayedDelta)
        {
            Clock.Slow(this, float.Lerp(HeldBreath, 1, Math.Clamp((time - HoldsBreath) / BreathesOut, 0, 1)));
            if (CloseUp && time > HoldsBreath) LookUp();
            yield return null;
        }
        Clock.Release(this);
        look?.Destroy();

        void LookUp()
        {
            CloseUp = false;
            StreetView.Main?.Lighten(this);
            if (look != null && CameraFollowingTarget == look.Transform) FollowHero();
        }
    }
}
