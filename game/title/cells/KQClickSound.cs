/// <summary>A button that is heard.</summary>
public class KQClickSound : MivolHVSConditionClick
{
    [SceneSet] public string sound = "";

    public override void OnClick()
    {
        base.OnClick();
        // The text must name a member of KQAudio.Group, as each click parses it anew.
        KQAudio.SpawnAudioSource(Transform.Position, MIVOL.Utility.ParseEnum<KQAudio.Group>(sound));
    }
}
