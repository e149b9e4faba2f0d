/// <summary>A ball that heroes kick about: it puffs smoke wherever it bumps into something.</summary>
public class KQFootball : KQAttackReceiver
{
    const float SecondsOfSmoke = 5;

    [SceneSet] public Body? _rigidbody;

    protected override void OnCollisionEnter(Collision collision)
    {
        if (KQAsset.playerAsset?.prefabSmokesWalk is not { Count: > 0 } puffs) return;
        MivolPoolPoolKit.spawn(Chance.Looks.Pick(puffs), collision.Point ?? collision.Other.Transform.Position, SecondsOfSmoke);
    }
}
