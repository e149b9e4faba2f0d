namespace Content.Templates;

/// <summary>People whom the player must keep alive. A script calls their Initialize when it gets serious.</summary>
public static class Objectives
{
    /// <summary>He plays the violin, and must not be interrupted.</summary>
    public static KQDefenceTarget Fiddler(float x, float z) => Person<KQDefenceTarget>("Defencee", x, z);

    /// <summary>He telephones, and goes his way when the script lets him.</summary>
    public static KQDefenceTargetEscort Caller(string cast, float x, float z, params Transform[] way)
    {
        var caller = Person<KQDefenceTargetEscort>(cast, x, z);
        caller.SkeletalAnimation.StartAnimation = "whole_Idle_EquipCellphone";
        (caller._route, caller._locatorMove) = (way, Make("Next step", At(x, 0, z)).Transform);
        (caller._creature, caller._ccr) = (caller.Get<MivolCreature>(), caller.Get<Character>());
        caller._creature!.lookAt = false;                           // his figure turns, not he
        return caller;
    }

    static T Person<T>(string cast, float x, float z) where T : KQDefenceTarget, new()
    {
        // The hero runs past him: in his way he would be a wall that walks.
        var body = UnitBody.Parts<KQAttackReceiver>(cast, At(x, KQShell.Hip, z), On(Layers.CharacterEnemyThrough));
        var parts = body.Get<KQFactoryMinionLinker>()!;
        parts.aiPath!.Enabled = body.Get<CrowdAgent>()!.Enabled = false;
        parts.skeletonAnimation!.Transform.LocalPosition = new(0, -KQShell.Hip - Skeleton.FootLine, 0);
        parts.hpBar!.Transform.LocalPosition = new(0, -KQShell.Hip, 0);
        return body.Add<T>(t => (t._attackReceiver, t._traSelf, t._skeletonAnimation, t._hpBar) = (parts.damageReciever, body.Transform, parts.skeletonAnimation, parts.hpBar));
    }
}
