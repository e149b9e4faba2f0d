using System.Globalization;

/// <summary>The number that floats over a unit that was hit. How it moves and fades is its template's business.</summary>
public class MivolBoucingNumber : Component
{
    [SceneSet(Minimum = 1)] public WorldText[] textMeshes = [];

    public Transform? theOwner { get; private set; }

    public void setup(int number, Transform owner)
    {
        Show(number.ToString(CultureInfo.InvariantCulture), owner);
        if (textMeshes.Length > 0) textMeshes[0].Colour = Colour.White;
        Transform.LocalScale = Vector3.One;
    }

    public void miss(Transform owner) => Show("MISS", owner);
    public void dodge(Transform owner) => Show("Dodge", owner);

    void Show(string text, Transform owner)
    {
        theOwner = owner;
        foreach (var mesh in textMeshes) mesh.Text = text;
    }
}
