using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Sheet;

namespace KQSheet;

/// <summary>How the text cells of the tables become values.</summary>
static class Cells
{
    /// <summary>Empty gives the default; a text that is no number is reported and gives 0.</summary>
    public static float Number(SheetRow row, string cell, float otherwise = 0, [CallerArgumentExpression(nameof(cell))] string column = "")
    {
        if (cell.Length == 0) return otherwise;
        if (IsNumber(cell, out var value)) return value;
        Report(row, cell, column, "float");
        return 0;
    }

    public static int Whole(SheetRow row, string cell, int otherwise = 0, [CallerArgumentExpression(nameof(cell))] string column = "")
    {
        if (cell.Length == 0) return otherwise;
        if (int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)) return value;
        Report(row, cell, column, "int");
        return 0;
    }

    public static bool IsNumber(string? cell, out float value) =>
        float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    /// <summary>A text that is no number gives the default, and so does no row.</summary>
    public static float NumberOr(string? cell, float otherwise = 0) => IsNumber(cell, out var value) ? value : otherwise;

    public static int WholeOr(string cell, int otherwise = 0) =>
        int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static byte ByteOr(string cell, byte otherwise = 0) =>
        byte.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    /// <summary>The value of exactly that name, else the value 0.</summary>
    public static T Named<T>(string cell) where T : struct, Enum => MIVOL.Utility.ParseEnum<T>(cell);

    public static T[] AllNamed<T>(List<string> cells) where T : struct, Enum => [.. cells.Select(Named<T>)];

    public static string Translated(Brivor.Language language, string own, string en, string fr, string ja, string es, string ru, string de) => language switch
    {
        Brivor.Language.English => en,
        Brivor.Language.French => fr,
        Brivor.Language.Japanese => ja,
        Brivor.Language.Spanish => es,
        Brivor.Language.Russian => ru,
        Brivor.Language.German => de,
        _ => own,
    };

    public static readonly Regex Gap = new(@"\{(\w+)\}");

    /// <summary>A text with the row's own numbers: "{clip}" stands for that cell.</summary>
    public static string Filled(SheetRow row, string text) => Gap.Replace(text, gap => row.GetStringData(gap.Groups[1].Value));

    /// <summary>For texts that exist in Chinese and English only.</summary>
    public static string ForHub(string own, string english) =>
        Hub.language == Brivor.Language.English ? english : own;

    static void Report(SheetRow row, string cell, string column, string type) =>
        Log.Error($"Failed To Convert {column[(column.IndexOf('_') + 1)..]} string: {cell} to {type} ({row.GetType().Name} {row.Id})");
}
