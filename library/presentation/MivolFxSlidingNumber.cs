/*
 * Splits a number into decimal digits and gives each to a wheel, an indexer that glides to its
 * step over the following frames. While enabled, the number is compared each frame with the last
 * one applied, so writing the field is enough. The generator builds such wheels from a label and
 * hands them to the sliding number on its own object.
 */
using System.Globalization;
using MIVOL;

/// <summary>A number on wheels that roll to their new digits.</summary>
public class MivolFxSlidingNumber : MivolFx
{
    const int NothingYet = 12342235;                                // so that a first 0 is shown too

    [SceneSet] public int number;

    /// <summary>The wheels, ones first.</summary>
    [SceneSet] public MivolFxIndexer[] digits = [];
    int _number = NothingYet;

    public override void update()
    {
        if (number == _number) return;
        apply();
        _number = number;
    }

    public void apply()
    {
        var rest = number;
        foreach (var wheel in digits)
        {
            // With three wheels 1234 gives 4, 3 and 2; the leading 1 has no wheel and is not
            // shown.
            wheel.index = rest % 10;
            rest /= 10;
        }
    }

    public void apply_editor()
    {
        apply();
        foreach (var wheel in digits) wheel.update(1);
    }
}

/// <summary>Builds the wheels under its object.</summary>
public class MivolFxSlidingNumberGenerator : Component
{
    /// <summary>Between two wheels, and between two digits of one.</summary>
    [SceneSet] public float marginDigit = 20, marginNumber = 40;
    [SceneSet] public int digits;
    [SceneSet] public Colour color;
    [SceneSet(Needed = true)] public Label? prefab;

    public void generate()
    {
        Utility.cleanChildren(Transform);
        var wheels = new MivolFxIndexer[digits];
        for (var j = 0; j < digits; j++)
        {
            var wheel = new SceneObject("digitGroup" + j, Object);
            // Higher places stand further left, to match the ones-first order in which the wheels
            // are filled.
            wheel.Transform.LocalPosition = new(-j * marginDigit, 0, 0);
            for (var i = 0; i < 10; i++)
            {
                var digit = prefab!.Object.Copy(wheel);
                Utility.RestTransform(digit.Transform);
                digit.Name = digit.Get<Label>()!.Text = i.ToString(CultureInfo.InvariantCulture);
                digit.Transform.LocalPosition = new(0, -i * marginNumber, 0);
            }
            // The margin must equal the spacing of the digits: at 40, the strip rises 280 for a 7,
            // which hangs 280 below.
            wheels[j] = wheel.Add<MivolFxIndexerTranslate>(w => (w.length, w.margin) = (10, marginNumber));
        }
        if (Get<MivolFxSlidingNumber>() is { } shown) shown.digits = wheels;
    }

    public void applyColor()
    {
        foreach (var text in Object.AllBelow<Label>()) text.Colour = color;
    }
}
