using System.Numerics;

/// <summary>The base of every fighting unit.</summary>
public abstract partial class KQShell : Component, KQBattle.IHitCallback
{
    public Vector3 Position { get; set; }
    public IKQMShell data => throw new NotImplementedException();
    public void Hit(KQAttackArgs report) => throw new NotImplementedException();
}
