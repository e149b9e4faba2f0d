namespace Content.Templates;

/// <summary>
/// Everything that a battle needs besides its street and its script: both sides, the camera on its foot, the music and the
/// whole interface.
/// </summary>
static class BattleSystem
{
    static readonly Colour allies = new(.3f, .65f, 1), enemies = new(.95f, .25f, .2f);

    /// <summary>Three places in the sky, one after the other, for as long as there is something to celebrate.</summary>
    static readonly AnimatorClips fireworks = new AnimatorClips("fireworks").State("burst", 2.7f, s => s
        .Switch("Left", 0, true).Switch("Left", 2.5f, false)
        .Switch("Right", .7f, true).Switch("Right", .6f, false)
        .Switch("Middle", 1.5f, true).Switch("Middle", 1.4f, false), loop: true);

    public static SceneObject Battle()
    {
        var ally = Make("Allies", With<KQManagerTeamAlly>(t => t.color = allies));
        var enemy = Make("Enemies", With<KQManagerTeamEnemy>(t => t.color = enemies));
        var rockets = Make("Fireworks", Hidden, With<Animator>(a => a.Clips = fireworks), Rocket("Left", -7.6f, 4), Rocket("Right", 7.4f, 4),
            Rocket("Middle", 6, 6));
        var foot = Make("CameraFoot", With<MivolConstraintFixedStepPrisoner>(), Make("Lean", With<CameraLean>(), Make("Main camera", StreetParts.Sees)).As(out CameraLean lean),
            rockets);
        var music = Make("Music", With<AudioSource>());
        var scenery = Make("CutScenes", Hidden);
        var battle = Make("Battle", ally, enemy, foot, music, scenery);
        battle.Add<KQBattleManager>(b =>
        {
            (b._teamAlly, b._teamEnemy) = (ally.Get<KQManagerTeamAlly>(), enemy.Get<KQManagerTeamEnemy>());
            (b.cameraPrisoner, b.cameraLean, b._victoryFirework, b._bgm, b._cutsceneGroup) =
                (foot.Get<MivolConstraintFixedStepPrisoner>(), lean, rockets, music.Get<AudioSource>(), scenery.Transform);
            b.Dead = Resources.Load<AudioClip>("BGM/defeat");
            battle.Put(BattleHud.Build(b));
        });
        return battle;
    }

    static SceneObject Rocket(string name, float x, float z) => Make(name, At(x, 0, z), Hidden, With<Particles>(p => p.Effect = "VictoryFirework"));
}
