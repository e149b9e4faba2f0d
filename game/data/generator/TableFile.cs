namespace Generator;

/// <summary>What the generator needs of one table: its columns, its row ids and what is wrong with it.</summary>
public sealed class TableFile : IEquatable<TableFile>
{
    private static readonly string[] Types = ["text", "int", "float", "byte", "bool", "list"];

    public string Name { get; }
    public string[] Columns { get; private set; } = [];
    public string[] ColumnTypes { get; private set; } = [];
    public string[] RowIds { get; private set; } = [];
    public string? Fault { get; private set; }

    /// <summary>Where the fault is, counted from 0.</summary>
    public int Line { get; private set; }

    /// <summary>The columns are sound: code that names them compiles, whatever the rows are like.</summary>
    public bool HasColumns { get; private set; }

    private TableFile(string name) => Name = name;

    public static TableFile Read(string name, string text)
    {
        var table = new TableFile(name);
        var lines = text.Replace("\r\n", "\n").TrimEnd('\n').Split('\n');
        if (lines.Length < 2)
        {
            table.Fault = "needs a line of column names and a line of column types";
            return table;
        }
        var keys = lines[0].Split('\t');
        var types = lines[1].Split('\t');
        table.Columns = keys.Skip(1).ToArray();
        table.ColumnTypes = types.Skip(1).ToArray();
        table.Fault = FaultOfColumns(keys, types);
        table.HasColumns = table.Fault == null;
        if (table.HasColumns) table.ReadRows(lines, keys.Length);
        return table;
    }

    private static string? FaultOfColumns(string[] keys, string[] types)
    {
        if (keys[0] != "id" || types[0] != "type")
            return "must begin with the cells 'id' and 'type'";
        if (keys.Length != types.Length)
            return $"has {keys.Length} column names and {types.Length} column types";
        if (FirstRepeated(keys.Skip(1)) is { } column)
            return $"has the column '{column}' twice";
        foreach (var type in types.Skip(1))
            if (!Types.Contains(type.TrimStart('~')))
                return $"has the unknown column type '{type}'";
        return null;
    }

    /// <summary>Rows that can't be read are left out, so that only the first fault is told and not all that follows from it.</summary>
    private void ReadRows(string[] lines, int width)
    {
        var ids = new List<string>();
        for (var i = 2; i < lines.Length; i++)
        {
            var cells = lines[i].Split('\t');
            var fault = cells.Length != width ? $"line {i + 1} ('{cells[0]}') has {cells.Length} cells, not {width}"
                : !IsName(cells[0]) ? $"line {i + 1} has the id '{cells[0]}', but an id is a word of letters, digits and _, and begins with no digit"
                : ids.Contains(cells[0]) ? $"has the row '{cells[0]}' twice"
                : null;
            if (fault == null) ids.Add(cells[0]);
            else if (Fault == null) (Fault, Line) = (fault, i);
        }
        RowIds = ids.ToArray();
    }

    private static bool IsName(string id) => id.Length > 0 && !char.IsDigit(id[0]) && id.All(letter => char.IsLetterOrDigit(letter) || letter == '_');

    private static string? FirstRepeated(IEnumerable<string> names)
    {
        var seen = new HashSet<string>();
        return names.FirstOrDefault(name => !seen.Add(name));
    }

    // Equal tables make equal code, so that the compiler keeps what it has when only a cell changed.
    public bool Equals(TableFile? other) =>
        other != null && Name == other.Name && Fault == other.Fault
        && Line == other.Line && Columns.SequenceEqual(other.Columns)
        && ColumnTypes.SequenceEqual(other.ColumnTypes)
        && RowIds.SequenceEqual(other.RowIds);

    public override bool Equals(object? obj) => Equals(obj as TableFile);
    public override int GetHashCode() => Name.GetHashCode();
}
