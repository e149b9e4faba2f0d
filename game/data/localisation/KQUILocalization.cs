/// <summary>Where a screen asks for its language. All present screens speak through the model instead.</summary>
public class KQUILocalization
{
    public void apply() { }
    public void apply(Label text) { }
}
