/*
 * Runs one battle from its start to victory. OnStart copies the battle system from its template,
 * gives the camera its limits and hands Play to initialize as a callback. Play tells the story if
 * there is one, starts Goal beside itself, then takes the waves in order: it waits for the hero,
 * sends the enemies one by one and goes on when the enemy team has nobody alive.
 * MinionsWillDropItem lists the same table in the same order, so that a number ties an enemy to
 * its drop.
 */
using System.Collections;
using Engine;
using KQModel;

namespace Content.Scenes;

/// <summary>A plain stage: a talk, waves from a table with the way on between them, and victory.</summary>
sealed class BattleTestStage : KQStageManager
{
    /// <summary>Who waits at that place of the street.</summary>
    public readonly record struct Wave(float X, params (Minion Kind, int Count)[] Enemies);

    /// <summary>Metres: how near the hero comes before a wave appears, how wide it stands, and its depth of the street.</summary>
    const float Near = 9, Spread = 2.5f, Front = .8f, Back = 5.2f;
    const float Pause = .3f;                                        // seconds between two enemies

    [SceneSet] public string Story = "";
    [SceneSet] public Wave[] Waves = [];
    [SceneSet] public float Left, Right;

    KQBattleManager battle = null!;

    public override IReadOnlyList<Minion> MinionsWillDropItem =>
        [.. Waves.SelectMany(wave => wave.Enemies).SelectMany(enemy => Enumerable.Repeat(enemy.Kind, enemy.Count))];

    protected override void OnStart()
    {
        if (Brivor.Instance.DevelopMode) _ = Brivor.Instance.Backend;
        var system = Resources.Load<SceneObject>("System/_SystemBattle")!.Copy();
        system.Transform.Position = Transform.Position;
        battle = system.Get<KQBattleManager>()!;
        (battle.cameraPrisoner!.left, battle.cameraPrisoner.right) = (Left, Right);
        battle.initialize(this, () => StartRoutine(Play()));
    }

    IEnumerator Play()
    {
        if (Story != "")
        {
            battle.StoryMode();
            yield return StartRoutine(battle.DialoguePortrait!.QueueRoutine(Story));
            yield return battle.ControlMode();
        }
        // Not yielded, so the count runs beside the waves. It starts before the first of them,
        // because Goal counts only enemies that join after it has subscribed.
        StartRoutine(Goal());
        yield return battle.UIStart();
        var index = 0;
        for (var i = 0; i < Waves.Length; i++)
        {
            while (battle.MyHero is { } hero && MathF.Abs(hero.Position.X - Waves[i].X) > Near) yield return null;
            battle.waveReady(i + 1);
            foreach (var (kind, count) in Waves[i].Enemies)
                for (var k = 0; k < count; k++)
                {
                    var place = new System.Numerics.Vector3(Waves[i].X + Chance.Game.Range(-Spread, Spread), KQShell.Hip, Chance.Game.Range(Front, Back));
                    if (battle.CreateMinion(kind, battle.teamEnemy, place) is { } enemy) enemy.IndexForDropItem = index;
                    // Rises also when CreateMinion gave null, or later enemies would no longer
                    // match MinionsWillDropItem. After a wave of 2 and 3 enemies, the next wave
                    // begins at 5.
                    index++;
                    yield return new WaitSeconds(Pause);
                }
            while (battle.teamEnemy.Alives.Count > 0) yield return null;
            // With three waves the sign shows after the first and second; after the last comes
            // victory.
            if (i + 1 < Waves.Length) battle.UIShowGogogoRight();
        }
        battle.victory();
    }

    IEnumerator Goal()
    {
        battle.questGroup!.SetActive(true);
        battle.questText!.Object.SetActive(true);
        battle.targetHpSlider!.Object.SetActive(true);
        var all = MinionsWillDropItem.Count;
        var beaten = 0;
        battle.teamEnemy.Joined += (_, joined) => joined.Applicant!.Died += (_, _) => beaten++;
        while (battle.questText.IsAlive())
        {
            battle.questText.Text = $"擊倒 <color=yellow>{beaten}</color> / {all} 名殭屍";
            battle.targetHpSlider.Value = (float)beaten / all;
            yield return null;
        }
    }
}
