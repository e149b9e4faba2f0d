/*
 * Loads built-in tables from tab-separated resources of the assembly and finds their rows by id or
 * position. The constructor of SheetTable pulls all lines through TableReader, which skips the two
 * heading lines, splits and unescapes the cells, and hands them to makeRow. From then on lookups
 * work on memory alone. A missing resource throws, whereas an unknown id or index is logged and
 * answered with null.
 */
using System.Text;

namespace Sheet;

public interface ISheetDB
{
    ISheetRow? GetGenRow(string id);
}

/// <summary>One built-in table. It is read as a whole on first use and never changes.</summary>
public abstract class SheetTable<TRow> : ISheetDB where TRow : SheetRow
{
    /// <summary>
    /// Ordinal, so the case of an id matters, unlike that of a column key.
    /// </summary>
    readonly Dictionary<string, TRow> rowsById = new(StringComparer.Ordinal);

    public string[] rowNames { get; }
    public IReadOnlyList<TRow> Rows { get; }

    protected SheetTable(string name, Func<string, string[], TRow> makeRow)
    {
        var rows = new List<TRow>();
        // The first cell is the id, and makeRow gets the others without it: column 1 of the line
        // is its cell 0.
        foreach (var cells in TableReader.Rows(name))
            rows.Add(makeRow(cells[0], cells[1..]));
        foreach (var row in rows)
            rowsById.Add(row.Id, row);
        Rows = rows;
        rowNames = rows.ConvertAll(row => row.Id).ToArray();
    }

    public TRow? GetRow(string id)
    {
        if (rowsById.TryGetValue(id, out var row))
            return row;
        Log.Error($"{id} is not a member of the rowIds enumeration.");
        return null;
    }

    public ISheetRow? GetGenRow(string id) => GetRow(id);

    protected TRow? RowAt(int index)
    {
        if (index >= 0 && index < Rows.Count)
            return Rows[index];
        Log.Error($"{index} not found: {typeof(TRow).Name} has {Rows.Count} rows");
        return null;
    }
}

/// <summary>Reads the files that are embedded in this assembly.</summary>
public static class TableReader
{
    const string Folder = "tables/", Ending = ".tsv";
    public const int LinesBeforeRows = 2;

    public static IEnumerable<string> Tables => typeof(TableReader).Assembly.GetManifestResourceNames()
        .Where(name => name.StartsWith(Folder, StringComparison.Ordinal))
        .Select(name => name[Folder.Length..^Ending.Length]);

    /// <summary>The cells of every row, its id first.</summary>
    public static IEnumerable<string[]> Rows(string table) =>
        Lines(table).Skip(LinesBeforeRows).Select(line => Array.ConvertAll(line.Split('\t'), Unescape));

    /// <summary>The column keys and their types, those of the row id first.</summary>
    public static (string[] Keys, string[] Types) Columns(string table)
    {
        var head = Lines(table).Take(LinesBeforeRows).ToArray();
        return (head[0].Split('\t'), head[1].Split('\t'));
    }

    static IEnumerable<string> Lines(string table)
    {
        // As an iterator this runs only when somebody enumerates: a missing table throws then, not
        // at the call. Stopping early, as Columns does, still closes the stream.
        using var stream = typeof(TableReader).Assembly.GetManifestResourceStream(Folder + table + Ending)
            ?? throw new InvalidOperationException($"The table {table} is not embedded.");
        using var reader = new StreamReader(stream, Encoding.UTF8);
        while (reader.ReadLine() is { } line)
            if (line.Length > 0) yield return line;                     // empty ones stand at the end
    }

    static string Unescape(string cell)
    {
        if (!cell.Contains('\\'))
            return cell;
        var text = new StringBuilder();
        for (var i = 0; i < cell.Length; i++)
        {
            // A backslash at the very end has nothing to escape and is kept as it is.
            if (cell[i] != '\\' || i + 1 == cell.Length)
            {
                text.Append(cell[i]);
                continue;
            }
            i++;
            // Any other character stands for itself, so two backslashes become one.
            text.Append(cell[i] switch { 't' => '\t', 'n' => '\n', 'r' => '\r', var other => other });
        }
        return text.ToString();
    }
}
