/// <summary>Mission 3-4: the sheriff is back, with a new hat. The officer still has to be brought to his post.</summary>
public class KQStory24 : KQRedRoutineEscortPoliceChobby
{
    /// <summary>Metres from the hero to where the sheriff comes down, and to the middle of the picture of them both.</summary>
    const float Landing = 5, Between = 1.7f;

    /// <summary>Metres within which a shadow hides somebody.</summary>
    const float Hides = 2.2f;

    /// <summary>Metres from the hero to where nobody is seen any more, and the seconds that he has for his way to the sheriff: at least, and at most.</summary>
    const float OutOfPicture = 10, Walks = 1.5f, LongestWalk = 5;

    [SceneSet(Needed = true)] public KQSectionData? _sectionDrama;

    /// <summary>He and his light, hidden until he is back.</summary>
    [SceneSet(Needed = true)] public Transform? _sheriff;

    public override IEnumerator section03() => drama();
    public override IEnumerator section04() => endingDrama();

    IEnumerator drama()
    {
        _sectionDrama!.Enter();
        yield return new WaitSeconds(5);
        BattleManager.StoryMode();
        yield return null;                                          // the stick has moved him once more
        BattleManager.LeadTo(HeroPosition);
        // Both are in the picture, whichever way the hero looks.
        var look = new SceneObject("Return");
        look.Transform.Position = HeroPosition + Vector3.UnitX * Between;
        BattleManager.watchAndFollow(look.Transform);
        MyHero?.Talk("!");
        _sheriff!.Position = _sheriff.Position with { X = HeroPosition.X + Landing };
        _sheriff.Object.SetActive(true);
        yield return new WaitSeconds(1);
        MyHero?.FaceRight = true;                                   // he has come to a stand
        yield return Dialouge("3_4_2");
        yield return SpawnTrooop(new(new Pair(Minion.ShadowBadass_melee, 1), new Pair(Minion.ShadowDidaDaZez, 5)), Wait, SpawnMinion, PositionsPattern(Pattern.Center));
        yield return Dialouge("3_4_3");
        FollowHero();
        look.Destroy();
        BattleManager.ControlMode();
        ClearToNextSection();
    }

    /// <summary>None of them stands in front of somebody who talks.</summary>
    void Wait()
    {
        foreach (var enemy in BattleManager.teamEnemy.Alives.ToArray())
        {
            enemy.StoryMode();
            var place = enemy.Position;
            foreach (var talker in new[] { _sheriff!.Position.X, HeroPosition.X })
                if (MathF.Abs(place.X - talker) < Hides) place.X = talker - Hides;         // the street may end on their other side
            enemy.MovingTarget = place;
        }
    }

    IEnumerator endingDrama()
    {
        yield return new WaitSeconds(5);
        BattleManager.KillAllEnemies();
        BattleManager.StoryMode();
        FollowHero();
        // Wherever the fight has led: he doesn't tell it to an empty street.
        if (MathF.Abs(_sheriff!.Position.X - HeroPosition.X) > OutOfPicture) _sheriff.Position = _sheriff.Position with { X = HeroPosition.X + Landing };
        // Whom he has brought to his post comes, too, and may stand between them.
        BattleManager.LeadTo(KQShell.Standing(_sheriff.Position - Vector3.UnitX * Landing));
        yield return new WaitSeconds(Walks);
        for (var left = LongestWalk - Walks; left > 0 && MyHero?.velocity.Length() > KQShellHero.FeetChecker.Standing; left -= Clock.Delta) yield return null;
        MyHero?.FaceRight = true;
        yield return Dialouge("3_4_4");
        BattleManager.victory();
    }

    public override TroopDataQueues GetTroopQueues() => new(
        QueuesByRule(4, waves: 20, without: [Minion.ShadowAssasin, Minion.ShadowBabe_Katana, Minion.ShadowBadass_gatling, Minion.ShadowBadass_melee]));
}
