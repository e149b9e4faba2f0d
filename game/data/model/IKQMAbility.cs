using Halvemont.MobileGameBrivor.Model;

/// <summary>A talent.</summary>
public interface IKQMAbility : IKQMObject, IKQMAttributeInstance
{
    new KQMAbility.Ids id { get; }

    /// <summary>The hero level at which it unlocks; 0 marks the hero's trait.</summary>
    byte levelUnlock { get; }
    Sprite? icon { get; }
    byte MaxLevel { get; }
    ReadonlyMaterials Materials { get; }

    /// <summary>Its numbers 0 to 4. Who reads one says what it means.</summary>
    float Numbers(int index);
    string BackgroundStroy { get; }
}

/// <summary>An attribute that items can roll: a value between value and value + noise.</summary>
public interface IKQMAttribute : IKQMObject
{
    KQModel.ItemCategory slot { get; }
    float value { get; }
    float noise { get; }

    /// <summary>What it adds to the item's weight.</summary>
    int Weight { get; }
    KQMAttribute.Group group { get; }
    Sprite? LoadIcon();
}
