/*
 * Checks the game's tables at three stages: the text that the generator reads, the values of a
 * whole table compared with one another, and the typed rows that are looked up by id, name or
 * index. Cells fills a row for a test that needs only a few columns, and Logged gathers the lines
 * reported while an action runs.
 */
using Sheet;

namespace Tests.Data;

public class TableTests
{
    [Fact]
    public void Every_cell_fits_its_column_and_names_something() => Assert.Equal([], TableCheck.Complaints());

    [Theory]
    [InlineData("Stage", "story0005", "attackrate", "6")]
    [InlineData("Stage", "RoutineSun4", "healthrate", "0.1")]
    [InlineData("StandardEnemy", "ZombieOrvik", "hp", "5")]
    [InlineData("StandardEnemyAttack", "ZombieBadassMelee1", "damage", "0.5")]
    [InlineData("Troop", "e3", "count", "30")]
    public void A_slip_that_makes_a_mission_a_wall_is_named(string table, string id, string column, string slip)
    {
        // ToArray keeps the very rows that are changed on the next line, so OutOfLine sees the
        // slip.
        var rows = TableReader.Rows(table).ToArray();
        // An id that is missing or doubled makes Single throw, and an unknown column gives the
        // index -1, which throws too.
        rows.Single(row => row[0] == id)[Array.IndexOf(TableReader.Columns(table).Keys, column)] = slip;
        Assert.Contains($"{id}, {column}: {slip} is far out of line", Assert.Single(TableCheck.OutOfLine(table, rows)));
    }

    [Fact]
    public void Row_ids_names_and_rows_are_the_same_rows()
    {
        foreach (var id in Enum.GetValues<Weapon.rowIds>())
        {
            // The number of an id is the index into both rowNames and Rows.
            Assert.Equal(id.ToString(), Weapon.Instance.rowNames[(int)id]);
            Assert.Same(Weapon.Instance.Rows[(int)id], Weapon.Instance.GetRow(id));
            Assert.Same(Weapon.Instance.GetRow(id), Weapon.Instance.GetRow(id.ToString()));
        }
    }

    [Fact]
    public void Columns_are_found_whatever_their_case()
    {
        var row = AnimationHero.Instance.GetRow(AnimationHero.rowIds.Cherry_smg)!;
        Assert.Equal("lower_Idle", row.GetStringData("lowerIdle"));
        Assert.Equal("", row.GetStringData("nothing"));
        // Length is one past the last index; like an unknown name it gives empty text and does not
        // throw.
        Assert.Equal("", row.GetStringDataByIndex(row.Length));
        Assert.StartsWith("{actor : Vizoro} {pose : smg} ", row.ToString());
    }

    [Theory]
    [InlineData("", "Failed To Convert skillcooldown string:  to int (table Hero, row test)")]
    [InlineData("1.5", "Failed To Convert skillcooldown string: 1.5 to int (table Hero, row test)")]
    public void A_cell_that_does_not_fit_is_reported_and_holds_0(string cell, string report)
    {
        HeroRow? row = null;
        // The constructor converts the cells and reports what fails, so it has to run inside
        // Logged.
        var log = Logged(() => row = new HeroRow("test", Cells<HeroRow>(("pose", "|smg||hmg|"), ("skillcooldown", cell), ("duration", "2.5"))));
        Assert.Equal(0, row!._skillcooldown);
        Assert.Equal(2.5f, row._duration);
        // The bars enclose each name, and the empty pieces between them are dropped.
        Assert.Equal(["smg", "hmg"], row._pose);
        Assert.Equal([report], log);
    }

    [Fact]
    public void An_unknown_row_is_reported_and_gives_none()
    {
        var log = Logged(() => Assert.Null(Hero.Instance.GetRow("vizoro")));
        Assert.Equal(["vizoro is not a member of the rowIds enumeration."], log);
    }

    [Theory]
    [InlineData("id\ta\ntype\ttext\nx\t1\nx\t2", "has the row 'x' twice")]
    [InlineData("id\ta\ta\ntype\ttext\ttext\nx\t1\t2", "has the column 'a' twice")]
    [InlineData("id\ta\tb\ntype\ttext\ttext\nx\t1", "line 3 ('x') has 2 cells, not 3")]
    [InlineData("id\ta\ntype\tnumber\nx\t1", "has the unknown column type 'number'")]
    [InlineData("id\ta\ntype\ttext\nnew hat\t1", "line 3 has the id 'new hat', but an id is a word of letters, digits and _, and begins with no digit")]
    [InlineData("id\tid\ntype\ttext\nx\t1\ny\t", null)]
    [InlineData("id\ta\r\ntype\ttext\r\nx\t1\r\n\r\n", null)]
    public void A_faulty_table_stops_the_build(string text, string? fault) =>
        Assert.Equal(fault, Generator.TableFile.Read("Test", text).Fault);

    /// <summary>The cells of a row, all 0 but those given.</summary>
    internal static string[] Cells<TRow>(params (string Column, string Cell)[] given)
    {
        // The first key is left out because the constructor takes the id by itself. HeroRow
        // without "Row" names the table Hero.
        var keys = TableReader.Columns(typeof(TRow).Name[..^"Row".Length]).Keys[1..];
        // A column that was not given yields a pair of nulls and so "0", while a given "" stays
        // empty.
        return Array.ConvertAll(keys, key => given.FirstOrDefault(pair => pair.Column == key).Cell ?? "0");
    }

    static List<string> Logged(Action action)
    {
        var lines = new List<string>();
        Log.ListenWith((_, line) => lines.Add(line));
        // The listener is taken off even when the action throws, else later lines would still land
        // in this list.
        try { action(); }
        finally { Log.ListenWith(null); }
        return lines;
    }
}
