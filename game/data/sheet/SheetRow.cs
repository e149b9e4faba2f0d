/*
 * Gives a table row two ways to be read as text, by column position and by column key. The
 * generated subclass supplies GetStringDataByIndex, with the AsText overloads at hand to turn
 * typed fields into text. The indexer, GetStringData and ToString all end there, and SheetColumns
 * translates keys into positions.
 */
using System.Globalization;

namespace Sheet;

public interface ISheetRow
{
    string GetStringData(string column);
}

/// <summary>One row of a table. The generated class has a typed field for each column.</summary>
public abstract class SheetRow(string id, SheetColumns columns) : ISheetRow
{
    public string Id { get; } = id;
    public int Length => columns.Count;
    public string this[int index] => GetStringDataByIndex(index);

    public abstract string GetStringDataByIndex(int index);

    /// <summary>
    /// An unknown key arrives in GetStringDataByIndex as -1, so an override has to expect that
    /// index.
    /// </summary>
    public string GetStringData(string column) => GetStringDataByIndex(columns.IndexOf(column));

    public override string ToString() =>
        string.Concat(Enumerable.Range(0, Length).Select(i => $"{{{columns[i]} : {this[i]}}} "));

    protected static string AsText(string cell) => cell;
    /// <summary>
    /// The invariant culture keeps numbers the same on every device: 1.5 never becomes 1,5.
    /// </summary>
    protected static string AsText(IFormattable cell) => cell.ToString(null, CultureInfo.InvariantCulture);
    protected static string AsText(bool cell) => cell.ToString();
    protected static string AsText(List<string> cell) => string.Join('|', cell);
}

/// <summary>The column keys of a table, in order, all in lower case.</summary>
public sealed class SheetColumns(params string[] keys)
{
    /// <summary>
    /// Keys that differ only in case count as duplicates and make ToDictionary throw.
    /// </summary>
    private readonly Dictionary<string, int> positions =
        keys.Select((key, i) => (key, i)).ToDictionary(pair => pair.key, pair => pair.i, StringComparer.OrdinalIgnoreCase);

    public int Count => keys.Length;
    public string this[int index] => keys[index];
    public int IndexOf(string key) => positions.GetValueOrDefault(key, -1);
}
