namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>The ball that tries to catch a unit.</summary>
public record struct CaptureData(Transform Transform, KQModel.ItemId ItemId);
