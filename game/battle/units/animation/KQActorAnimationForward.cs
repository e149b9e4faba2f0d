using Halvemont.KQ.Shell;

/// <summary>Lets a hero's legs walk forwards or backwards, by the way it really goes.</summary>
public class KQActorAnimationForward : Component
{
    public MivolHVSActionSkeletonFlip? flip;
    [SceneSet(Needed = true)] public Character? ccr;
    public ILowerAnimator? aa;
    StateFeet _state;

    protected override void OnEnabled() => _state = StateFeet.None;
    protected override void OnDisabled() => _state = StateFeet.None;

    protected override void OnUpdate()
    {
        if (flip == null || aa == null || ccr.IsGone()) return;
        // Who walks only into the depth of the street walks forwards.
        var motion = ccr.Velocity.X != 0 ? ccr.Velocity.X : ccr.Velocity != Vector3.Zero ? 1 : 0;
        var forward = flip.faceLeft ? -motion : motion;
        var next = forward > 0 ? StateFeet.Forward : forward < 0 ? StateFeet.Backward : StateFeet.Stand;
        if (next == _state) return;
        _state = next;
        switch (next)
        {
            case StateFeet.Forward: aa.playLowerWalkForward(); break;
            case StateFeet.Backward: aa.playLowerWalkBackward(); break;
            default: aa.playLowerStand(); break;
        }
    }
}
