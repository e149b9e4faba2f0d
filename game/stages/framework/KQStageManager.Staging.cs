/// <summary>What the street does while a troop comes into the picture. It changes what is seen and heard, never the fight.</summary>
public abstract partial class KQStageManager
{
    /// <summary>Metres between two lamps that are heard as they go out.</summary>
    const float BetweenLamps = 8;

    /// <summary>Metres from the hero, on their side of him, where those stop who come during a talk.</summary>
    const float Threatening = 6.5f;

    /// <summary>Metres from the middle of the picture to where somebody is seen as a whole.</summary>
    const float ToEdge = 8.5f;

    /// <summary>Seconds until the lights are up again after a dance.</summary>
    const float LightsGoUp = 1;

    protected const string LampFails = "lampFails", CarHorn = "carHorn";

    /// <summary>Lamps, signs and windows go out one after another, from one place along the street to the other, and then everything lies in the dark.</summary>
    protected IEnumerator PowerFails(float from, float to, float seconds)
    {
        if (StreetView.Main is not { } street) yield break;
        var heard = from;
        for (var time = 0f; time < seconds; time += Clock.Delta)
        {
            street.PoweredTo = float.Lerp(from, to, time / seconds);
            if (MathF.Abs(street.PoweredTo - heard) > BetweenLamps)
            {
                heard = street.PoweredTo;
                KQAudio.Play3D(HeroPosition with { X = heard }, LampFails, 1);
            }
            yield return null;
        }
        street.PoweredTo = float.NegativeInfinity;
        street.Darken(this);
    }

    protected void PowerReturns()
    {
        if (StreetView.Main is not { } street) return;
        street.PoweredTo = float.PositiveInfinity;
        street.Lighten(this);
        KQAudio.Play3D(HeroPosition, LampFails, 1);
    }

    bool walkingIn;

    /// <summary>The first of the coming fight walk in while somebody still talks. Nobody strikes before the player's turn.</summary>
    protected void WalkIn(float seconds, params Transform[] places) => WalkIn(ReleaseInTurn(seconds, places));

    protected void WalkIn(IEnumerable<WaitSeconds> steps)
    {
        walkingIn = true;
        StartRoutine(Come());

        IEnumerator Come()
        {
            foreach (var pause in steps) yield return pause;
            while (Releasing) yield return null;
            walkingIn = false;
        }
    }

    void Threaten(KQShell unit)
    {
        if (BattleManager.InControlMode) return;
        unit.StoryMode();
        var away = unit.Position.X - HeroPosition.X;
        unit.MovingTarget = unit.Position with { X = HeroPosition.X + Math.Clamp(away, -Threatening, Threatening) };
        unit.FaceRight = away < 0;
    }

    /// <summary>What is to be seen lies so many metres to his right, wherever in the present stretch he fights.</summary>
    protected void BringBeforeHero(Transform scenery, float ahead)
    {
        var x = HeroPosition.X + ahead;
        if (BattleManager.cameraPrisoner is { } walls && walls.right > walls.left) x = Math.Clamp(x, walls.left, walls.right);
        scenery.Position = scenery.Position with { X = x };
    }

    /// <summary>It drives in, waits so many seconds until all have got out, and drives on.</summary>
    protected IEnumerator Ride(Animator car, float waits)
    {
        car.Object.SetActive(true);
        car.Play("comes");
        KQAudio.Play3D(HeroPosition, CarHorn, 1);
        yield return new WaitSeconds(waits);
        car.Play("goes");
        KQAudio.Play3D(HeroPosition, CarHorn, 1);
    }

    Party? party;

    /// <summary>Who comes within so many seconds does that first, and fights when they are over or when he is hit.</summary>
    protected Routine Busy(string motion, float seconds, bool right = false)
    {
        return StartRoutine(Until());

        IEnumerator Until()
        {
            var now = party = new(motion, right);
            yield return new WaitSeconds(seconds);
            now.End(BattleManager.InControlMode);                   // a story that has begun meanwhile keeps them
        }
    }

    /// <summary>Who fights in the picture now does that for so many seconds, and fights on when they are over or when he is hit.</summary>
    protected Routine TakeBreak(string motion, float seconds)
    {
        return StartRoutine(Until());

        IEnumerator Until()
        {
            var all = new Party(motion, false);
            foreach (var unit in FightingInPicture) all.Join(unit);
            for (var left = seconds; left > 0 && HeroFightsOn; left -= Clock.Delta) yield return null;
            all.End(BattleManager.InControlMode);
        }
    }

    /// <summary>The player fights on: no show goes on over a fall, a story or the cheers.</summary>
    bool HeroFightsOn => BattleManager is { FightGoesOn: true, MyHero.Dead: false };

    /// <summary>Who falls hears that, and Videro brings a song of his own.</summary>
    bool MayPlay => HeroFightsOn && !VideroSings;

    protected bool VideroSings => BattleManager.teamAlly.Alives.Any(member => member is KQShellHeroVidero { Sings: true });

    /// <summary>Who is free to do something else: not those who strike, fall or get up.</summary>
    protected KQShellMinion[] FightingInPicture => !BattleManager.InControlMode || BattleManager.cameraPrisoner is not { } camera ? []
        : [.. Living(BattleManager.teamEnemy.Alives.OfType<KQShellMinion>())
            .Where(unit => unit.state == unit.StateIdle && MathF.Abs(unit.Position.X - camera.Transform.Position.X) < ToEdge)];

    /// <summary>The street goes dark, the mirror ball comes down, and there is nothing but the song while they dance.</summary>
    protected IEnumerator Disco(SceneObject disco, AudioSource song, Func<Routine> dance)
    {
        BattleManager.SongBegins(song, LightsGoUp);
        var ball = disco.GetBelow<Skeleton>(includeInactive: true)!;
        StreetView.Main?.Darken(disco);
        disco.SetActive(true);
        ball.Set(0, "Start", false);
        ball.Queue(0, "Loop", true);
        StartRoutine(Play(song));
        yield return dance();
        song.Stop();
        KQAudio.Play3D(HeroPosition, LampFails, 1);
        StreetView.Main?.Lighten(disco);
        ball.Set(0, "End", false);
        yield return new WaitSeconds(LightsGoUp);
        disco.SetActive(false);
    }

    /// <summary>Until somebody stops it or other music begins. A pause may last longer than the song.</summary>
    IEnumerator Play(AudioSource song)
    {
        song.Loop = true;
        song.Play();
        while (song.Playing && MayPlay)
        {
            song.Volume = Hub.MusicVolume.Value;                    // he may turn it down meanwhile
            yield return null;
        }
        song.Stop();
        BattleManager.SongEnds(song, LightsGoUp);
    }

    sealed class Party(string motion, bool right)
    {
        readonly List<KQShell> guests = [];
        bool over;

        public void Join(KQShell guest)
        {
            if (over) return;
            guests.Add(guest);
            Pose(guest, motion);
            if (right) guest.FaceRight = true;
            // All in one time: who comes later falls in with the first.
            if (guests[0].skeletonAnimation.Current(0) is { } first && guest.skeletonAnimation.Current(0) is { } entry) entry.Time = first.Time;
        }

        public void End(bool fight)
        {
            over = true;
            if (fight) foreach (var guest in Living(guests)) guest.BattleMode();
            guests.Clear();
        }
    }
}
