namespace Content.Scenes.Stages;

/// <summary>
/// Mission 1-1: a street whose stretches open one after another, with a lesson in each, and the sheriff at its end. The pages
/// of the lessons stand in <see cref="Lessons"/>.
/// </summary>
static class FirstEvening
{
    public const float Length = 134;

    /// <summary>Metres from the start: lights that lead on, and where the sheriff is besieged.</summary>
    const float FirstLight = 6, SecondLight = 27, ThirdLight = 41, Siege = 72;

    /// <summary>Who has dashed to the end of the stretch still sees from there who comes up.</summary>
    const float Middle = 30;

    public static void Dress(StageSet set) => Dress<KQStory1_mod>(set);
    public static void DressShort(StageSet set) => Dress<KQStory1_mod_dorga>(set);

    static void Dress<T>(StageSet set) where T : KQStory1_mod, new()
    {
        float At(float x) => set.Start + x;
        var script = set.Script<T>(s =>
        {
            (s._CamGuard1, s._CamGuard2, s._CamGuard3) = (set.Stretch("First", set.Left, At(18), shown: false),
                set.Stretch("Second", set.Left, At(47), shown: false), set.Stretch("Third", At(38), set.Right, shown: false));
            (s._triggerLight01, s._triggerLight02, s._triggerLight04) = (Light(set, At(FirstLight)), Light(set, At(SecondLight)), Light(set, At(ThirdLight)));
            (s._Supply3, s._Supply2) = (set.Supply("Snack", At(SecondLight - 3)), set.Supply("Dinner", At(ThirdLight - 3)));

            (s._position0A, s._position0B, s._position0C, s._position0D) = (set.Place("0A", At(13)), set.Place("0B", At(Middle), 1.6f),
                set.Place("0C", At(Middle + 1)), set.Place("0D", At(Middle), 4.4f));
            Row(set, s, "_position", "D E F G", At(33));
            Row(set, s, "_position", "J K L M N", At(35));
            Row(set, s, "_position", "P Q R S T U", At(Siege + 5));
            Row(set, s, "_position2", "A B C", At(Siege + 7));
            Rescue(set, s, At(Siege));
        });
        Lessons.Print(script);
    }

    /// <summary>A light invites the hero. Who has run ahead has found it too.</summary>
    static MivolHVSConditionCollider Light(StageSet set, float x)
    {
        var zone = From(set, $"Light {x}", x);
        set.Effect("FxExitLight", x, shown: true).Transform.SetParent(zone.Transform);
        return zone;
    }

    static MivolHVSConditionCollider From(StageSet set, string name, float x)
    {
        var rest = set.Right - x;
        return set.Trigger(name, x + rest / 2, shown: false, width: rest);
    }

    static void Row(StageSet set, KQStageManager script, string prefix, string names, float from)
    {
        var fields = names.Split(' ');
        StageSet.Fill(script, prefix, names, fields.Select((name, i) => set.Place(prefix + name, from + i % 3 * 1.3f, 1.2f + 3.6f * i / (fields.Length - 1))));
    }

    /// <summary>The sheriff has turned his back on the siege: help has come, or lunch.</summary>
    static void Rescue(StageSet set, KQStory1_mod s, float siege)
    {
        var sheriff = set.Fighter<KQShell>(Minion.storySherif, siege - 1.5f, motion: "whole_Idle_EquipSMG_sheriff");
        var partner = set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, siege + .4f, 4.3f, left: false);
        s._fightingsEnemy = [.. new[] { 2.2f, 3, 3.8f, 2.6f }.Select((x, i) => set.Fighter<KQShellMinion>(Minion.ZombieDidaDaZez, siege + x, 1.2f + 1.1f * i))];
        (s.storySherif, s.serif, s.dresser, s._fightingsAlly) = (sheriff, StageSet.FigureOf(sheriff), partner, [sheriff, partner]);
        s._FightDrama = set.Cast("Siege", shown: false, s._fightingsEnemy.Concat(s._fightingsAlly));
        (s.trigger, s.watchAt, s._PositionHeroDrama) = (From(set, "Siege", siege - 11), set.Place("Picture", siege), set.Place("Hero", siege - 5));
    }

    // The other film of the same evening

    public static void DressFilm(StageSet set)
    {
        var siege = set.Start + 58;
        var script = set.Script<KQSunsetStory1_later>(s =>
        {
            (s.triggerMoving, s.trigger2, s.triggerToSheriff) = (set.Exit("First steps", set.Start + 7), set.Exit("On", set.Start + 26),
                set.Exit("To the sheriff", siege - 10));
            s.Sherirf = set.Fighter<KQShellSherif>(Minion.storySherif, siege - 1.5f, motion: "whole_Idle_EquipSMG_sheriff", left: false);
            s.Ally = [set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, siege + .4f, 1.6f, left: false),
                set.Fighter<KQShell>(Minion.PoliceDidaDaZez_pistol, siege - .6f, 4.3f, left: false)];
            s.Enemies = [.. new[] { 2, 2.8f, 3.4f }.Select((x, i) => set.Fighter<KQShell>(Minion.ZombieDidaDaZez, siege + x, 1.4f + 1.5f * i))];
            (s.HeroFeet, s.SrotyWall) = (set.Place("Hero", siege - 4.5f), set.Wall("Wall", siege + 12));
            s.SrotyWall.SetActive(true);
            s.Boss = set.Fighter<KQShell>(Minion.ZombieChobby_melee, siege + 7, shown: false);
        });
        Lessons.Print(script);
    }
}
