/// <summary>A ball that is kicked about, by whoever hits it: it puffs smoke wherever it bumps into something.</summary>
public class KQFootball : KQAttackReceiver, IDamageReciever
{
    const float SecondsOfSmoke = 5;

    /// <summary>Metres a second that a hit gives it, along the street and up.</summary>
    const float Along = 7, Up = 3.5f;

    [SceneSet(Needed = true)] public Body? _rigidbody;

    protected override void OnCreated() => Reciever = this;

    MivolAttackFormula.Result IDamageReciever.Hurt(IKQOffensive offensive)
    {
        var way = Transform.Position.X < offensive.position.X ? -1 : 1;
        _rigidbody!.Velocity = new(way * Along, Up, 0);
        KQAudio.SpawnAudioSource(Transform.Position, KQAudio.Group.ballKick);
        return default;
    }

    protected override void OnCollisionEnter(Collision collision)
    {
        if (KQAsset.playerAsset?.prefabSmokesWalk is not { Count: > 0 } puffs) return;
        MivolPoolPoolKit.spawn(Chance.Looks.Pick(puffs), collision.Point ?? collision.Other.Transform.Position, SecondsOfSmoke);
    }

    /// <summary>It rolls as fast as it goes.</summary>
    protected override void OnUpdate()
    {
        if (Collider is { } ball) _rigidbody!.Spin = new(0, 0, float.RadiansToDegrees(-_rigidbody.Velocity.X / ball.Radius));
    }
}
