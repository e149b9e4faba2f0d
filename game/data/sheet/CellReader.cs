/*
 * Reads one table row by column number, with the table, row and column names kept only for error
 * messages. Number and bool methods try to parse the cell and hand a misfit to Failed, which logs
 * it and returns the type's default, so loading goes on. Numbers are read in the invariant
 * culture, so a table gives the same values on each device.
 */
using System.Globalization;

namespace Sheet;

/// <summary>Turns the cells of a row into typed values. A cell that does not fit its column is reported and gives 0.</summary>
public readonly struct CellReader(string table, string row, SheetColumns columns, string[] cells)
{
    /// <summary>
    /// The column must exist in this row; a row that is too short throws and is not reported as a
    /// misfit.
    /// </summary>
    public string Text(int column) => cells[column];
    public string TrimmedText(int column) => cells[column].Trim();

    public int Int(int column) =>
        int.TryParse(cells[column], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)
            ? value : Failed<int>(column, "int");

    /// <summary>
    /// Accepts "1.5" and "1e3", but "1,5" is a misfit and gives 0.
    /// </summary>
    public float Float(int column) =>
        float.TryParse(cells[column], NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value : Failed<float>(column, "float");

    /// <summary>
    /// Only 0 to 255 fits: "300" and "-1" are logged and give 0, not a wrapped value.
    /// </summary>
    public byte Byte(int column) =>
        byte.TryParse(cells[column], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)
            ? value : Failed<byte>(column, "byte");

    /// <summary>
    /// Takes true and false in any case; "1" or an empty cell is logged and gives false.
    /// </summary>
    public bool Bool(int column) =>
        bool.TryParse(cells[column], out var value) ? value : Failed<bool>(column, "bool");

    /// <summary>
    /// "a||b" gives a and b, and an empty cell gives an empty list.
    /// </summary>
    public List<string> List(int column) =>
        [.. cells[column].Split('|', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>
    /// Trims after the empty pieces are gone, so a piece of only spaces stays as "": "a| " gives
    /// two entries.
    /// </summary>
    public List<string> TrimmedList(int column) => List(column).ConvertAll(piece => piece.Trim());

    private T Failed<T>(int column, string type) where T : struct
    {
        Log.Error($"Failed To Convert {columns[column]} string: {cells[column]} to {type} (table {table}, row {row})");
        return default;
    }
}
