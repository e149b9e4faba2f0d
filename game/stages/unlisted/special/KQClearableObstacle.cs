/// <summary>Stands in the way until the stage blows it up.</summary>
public class KQClearableObstacle : KQAttackReceiver
{
    [SceneSet] public Animator? _animator;

    public void destory()
    {
        Object.SetActive(false);
        KQPool.spawnFx("FxCorpseScartter", Transform.Position);
        KQPool.spawnFx("ExplodeGround00", Transform.Position);
        KQAudio.SpawnAudioSource(Transform.Position, KQAudio.Group.explode);
    }
}
