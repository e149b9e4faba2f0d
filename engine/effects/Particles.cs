namespace Engine;

/// <summary>An effect on its object, by its name in the effect book. Showing the object starts it.</summary>
public sealed class Particles : Component
{
    [SceneSet] public string Effect = "";
    [SceneSet] public Colour StartColour = Colour.White;

    /// <summary>Particles that live now.</summary>
    public int Count => throw new NotImplementedException();

    /// <summary>Seconds until a one-shot is over; infinite for loops.</summary>
    public float Length => throw new NotImplementedException();
    public void Play() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
    public void Emit(int count) => throw new NotImplementedException();

    internal static void TickAll()
    {
    }
}
