using System.Globalization;

namespace MIVOL;

/// <summary>Small operations that everything else calls: enumeration cells, chance, children, number texts, lists of cells.</summary>
public partial class Utility
{
    public const string OutOfRange = "--";
    public const string CellNameFormat = "{0}:{1}";

    static readonly string[] StringNumber = [.. Enumerable.Range(0, 1000).Select(i => i.ToString(CultureInfo.InvariantCulture))];

    /// <summary>The value of exactly that name, else 0: cells of the tables are never trusted to be digits or combinations.</summary>
    public static T ParseEnum<T>(string? value) where T : struct, Enum => value != null && Names<T>.Values.TryGetValue(value, out var found) ? (T)found : default;

    static class Names<T> where T : struct, Enum
    {
        // Boxed values, since a dictionary for each enumeration would cost the start of the game more than the boxes.
        internal static readonly Dictionary<string, object> Values = NamesOf(typeof(T));
    }

    static Dictionary<string, object> NamesOf(Type type)
    {
        var names = Enum.GetNames(type);
        var values = Enum.GetValues(type);
        var found = new Dictionary<string, object>(names.Length, StringComparer.Ordinal);
        for (var i = 0; i < names.Length; i++) found.Add(names[i], values.GetValue(i)!);
        return found;
    }

    public static T? RandomChooseNonAlloc<T>(IList<T> list) => list.Count == 0 ? default : list[Chance.Game.Range(0, list.Count)];
    public static T? RandomChoose<T>(IEnumerable<T> container) => RandomChooseNonAlloc(container as IList<T> ?? [.. container]);
    public static T? choose<T>(IList<T>? arr) => arr == null ? default : RandomChooseNonAlloc(arr);

    /// <summary>One of the transform itself and its direct children.</summary>
    public static Transform? chooseChild(Transform? tra)
    {
        if (tra.IsAlive()) return choose([tra, .. tra.Children]);
        Log.Info("tra==null");
        return null;
    }

    public static T[] shuffle<T>(T[] arrOrin) => arrOrin.Length == 0 ? arrOrin : [.. Shuffle([.. arrOrin])];
    public static List<T> GetShuffled<T>(IEnumerable<T> list) => Shuffle([.. list]);

    public static List<T> Shuffle<T>(List<T> arrOrin)
    {
        var chance = Chance.Game.Fork();
        for (var m = arrOrin.Count; m > 1;)
        {
            var k = chance.Range(0, m--);
            (arrOrin[k], arrOrin[m]) = (arrOrin[m], arrOrin[k]);
        }
        return arrOrin;
    }

    public static void IsolateInSiblings(Transform tra)
    {
        if (tra.Parent is not { } parent)
        {
            Log.Warning("dont isolate a root gameObject", tra.Object);
            return;
        }
        foreach (var child in parent.Children.ToArray()) child.Object.SetActive(child == tra);
    }

    public static void cleanChildren(Transform? tra)
    {
        if (tra.IsGone()) return;
        foreach (var child in tra.Children) child.Object.Destroy();
    }

    public static void RestTransform(Transform tra)
    {
        tra.LocalPosition = Vector3.Zero;
        tra.LocalScale = Vector3.One;
        tra.LocalRotation = Quaternion.Identity;
    }

    /// <summary>The button does this and nothing else that code gave it; what the scene wired stays.</summary>
    public static void ResetOnClick(Button button, Action onClick)
    {
        button.Clicked.Clear();
        button.Clicked.Add(onClick);
    }

    /// <summary>0 to 999 without a new text, everything else as "--".</summary>
    public static string IntToStringNonAllocUnder1000(int number) => number is >= 0 and < 1000 ? StringNumber[number] : OutOfRange;
    public static string IntToStringNonAllocUnder1000(float number) => IntToStringNonAllocUnder1000((int)number);

    /// <summary>The vector turned about the axis by that many radians.</summary>
    public static Vector3 rotateVec(Vector3 vec, Vector3 nor, float theta)
    {
        var along = nor == Vector3.Zero ? Vector3.Zero : nor * (Vector3.Dot(vec, nor) / nor.LengthSquared());
        var across = vec - along;
        return along + across * MathF.Cos(theta) + Vector3.Cross(vec, nor).Unit() * (across.Length() * MathF.Sin(theta));
    }

    public static Vector3 dVecY(Vector3 a, Vector3 b) => (a - b) with { Y = 0 };
}

public class U : Utility;
