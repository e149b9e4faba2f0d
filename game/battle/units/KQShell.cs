/// <summary>The base of every fighting unit.</summary>
public abstract partial class KQShell : Component;
