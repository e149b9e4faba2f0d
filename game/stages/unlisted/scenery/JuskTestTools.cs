/// <summary>Shows one effect after the other: P for the next, O for the one before. The objects of its list are named after effects.</summary>
public class JuskFxTest : Component
{
    const float Stays = 4;                                          // seconds

    [SceneSet] public SceneObject[] _assignedGroups = [];

    int fxNum = -1;

    protected override void OnUpdate()
    {
        if (_assignedGroups.Length == 0) return;
        var step = Input.WentDown(Key.P) ? 1 : Input.WentDown(Key.O) ? -1 : 0;
        if (step != 0) Show(fxNum < 0 ? 0 : (fxNum + step + _assignedGroups.Length) % _assignedGroups.Length);
    }

    void Show(int number)
    {
        fxNum = number;
        MivolPoolPoolKit.spawn(Hub.GetResourceCache<SceneObject>("Fx/" + _assignedGroups[number].Name), Transform.Position, Stays);
        Log.Info($"{fxNum}", this);
    }
}

/// <summary>Plays one group of sounds after the other: Y for the next. The hero says its name.</summary>
public class juskAudioTesting : Component
{
    [SceneSet] public int index;
    public string curAudio = "";

    protected override void OnUpdate()
    {
        if (!Input.WentDown(Key.Y) || Hub.BattleManager is not { MyHero: { } hero } battle) return;
        if (battle.BackgroundMusic is { } music) music.Volume = 0;
        var group = (KQAudio.Group)index;
        KQAudio.SpawnAudioSource(hero.Position, group);
        index = group >= KQAudio.Group.heroHelp ? 0 : index + 1;
        curAudio = group.ToString();
        JuskBattleSingleton.Instance.DialogHeroTalk(curAudio);
        Log.Info("Audio = " + curAudio, this);
    }
}
