namespace Engine;

/// <summary>Covers the old scene while the next one loads. A window that needs longer for its pictures goes on showing the same.</summary>
public sealed class LoadingSheet : Image;
