using System.Collections;

namespace Content.Scenes.Trials;

/// <summary>A plain stage: a talk, waves from a table with the way on between them, and victory.</summary>
sealed class BattleTestStage : KQStageManager
{
    /// <summary>Who waits at that place of the street.</summary>
    public readonly record struct Wave(float X, Troop Troop);

    /// <summary>Metres: how near the hero comes before a wave appears, and how it stands around its place.</summary>
    const float Near = 9, Aside = 2.2f, Deep = 1.6f, Middle = 3;

    [SceneSet] public string Story = "";
    [SceneSet] public Wave[] Waves = [];
    [SceneSet] public float Left, Right;
    [SceneSet] public KQDefenceTargetEscort? Friend;

    public override Troop[] troopsCalledOnlyOnce => [.. Waves.Select(wave => wave.Troop)];

    public override void AfterBattleManagerInitialized() => (BattleManager.cameraPrisoner!.left, BattleManager.cameraPrisoner.right) = (Left, Right);

    public override IEnumerator sectionInitial()
    {
        if (Story != "")
        {
            BattleManager.StoryMode();
            yield return Dialouge(Story);
            yield return BattleManager.ControlMode();
        }
        if (Friend == null) StartRoutine(Count());
        MyHero!.fury.rate = 1;                                      // so that the ultimate can be seen at once
        yield return BattleManager.UIStart();
        if (Friend != null)
        {
            Friend.Initialize();
            Friend.BattleMode();
            BattleManager.EscortMode(Friend, "護送講電話的大叔");
        }
        for (var i = 0; i < Waves.Length; i++)
        {
            while (MathF.Abs(HeroPosition.X - Waves[i].X) > Near) yield return null;
            BattleManager.waveReady(i + 1);
            var beaten = false;
            EnemyCleared = () => beaten = true;
            ReleaseTroop(Nobody, Around(Waves[i].X));
            while (!beaten) yield return null;
            if (i + 1 < Waves.Length) BattleManager.UIShowGogogoRight();
        }
        BattleManager.victory();
    }

    static void Nobody() { }
    static Vector3[] Around(float x) => [new(x, 0, Middle), new(x - Aside, 0, Middle + Deep), new(x + Aside, 0, Middle - Deep),
        new(x + Aside, 0, Middle + Deep)];

    /// <summary>How many are left to beat stands at the top.</summary>
    IEnumerator Count()
    {
        var (all, beaten) = (MinionsWillDropItem.Count, 0);
        BattleManager.teamEnemy.Joined += (_, joined) => joined.Applicant!.Died += (_, _) => beaten++;
        BattleManager.questGroup!.SetActive(true);
        BattleManager.questText!.Object.SetActive(true);
        BattleManager.targetHpSlider!.Object.SetActive(true);
        while (true)
        {
            BattleManager.questText.Text = $"擊倒 <color=yellow>{beaten}</color> / {all} 名殭屍";
            BattleManager.targetHpSlider.Value = (float)beaten / all;
            yield return null;
        }
    }
}
