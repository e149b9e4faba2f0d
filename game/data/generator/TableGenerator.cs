/*
 * Generates C# source from the .tsv files that the project passes as additional files. Initialize
 * sets up the pipeline: TableFile.Read parses and checks each file, then the output step reports
 * its fault, writes its code, or does both. Write puts together the table class with its rowIds
 * enum and the row class, using FieldType for the declarations and Reader for the matching read
 * calls. The steps pass on only TableFile's summary, whose Equals lets the compiler skip the
 * output when just a cell's content changed.
 */
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Generator;

/// <summary>Makes from each file of the folder tables a table class, a row class with typed fields and the row ids as
/// an enumeration, so that a wrong id or column does not compile.</summary>
[Generator]
public sealed class TableGenerator : IIncrementalGenerator
{
    /// <summary>
    /// The second placeholder takes the fault, so the texts in TableFile are worded to follow the
    /// table's name, as in "has the column 'x' twice". As an error it stops the build.
    /// </summary>
    private static readonly DiagnosticDescriptor BadTable = new(
        "TABLE001", "Faulty table", "The table {0} {1}", "Tables", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // The extension is matched with its case. A file whose text can't be had counts as empty,
        // and so is reported as lacking its two header lines.
        var tables = context.AdditionalTextsProvider
            .Where(file => file.Path.EndsWith(".tsv", StringComparison.Ordinal))
            .Select((file, cancel) => (file.Path, Table: TableFile.Read(
                Path.GetFileNameWithoutExtension(file.Path), file.GetText(cancel)?.ToString() ?? "")));

        context.RegisterSourceOutput(tables, (output, read) =>
        {
            var (path, table) = read;
            // A fault and code don't exclude each other: a bad row raises the error, yet the
            // classes are still written, so code that uses the table doesn't fail as well.
            if (table.Fault != null)
            {
                // Both count lines from 0, so the number needs no shift.
                var start = new LinePosition(table.Line, 0);
                output.ReportDiagnostic(Diagnostic.Create(BadTable, Location.Create(path, default, new(start, start)), table.Name, table.Fault));
            }
            if (table.HasColumns)
                output.AddSource(table.Name + ".g.cs", SourceText.From(Write(table), Encoding.UTF8));
        });
    }

    private static string Write(TableFile table)
    {
        var name = table.Name;
        var code = new StringBuilder();
        // With two dollar signs only double braces are filled in, and single ones stay as the
        // braces of the generated code. The nested class holds the one instance, which the runtime
        // creates once, even when several threads ask for it.
        code.Append($$"""
            #nullable enable
            namespace Sheet;

            public sealed class {{name}} : SheetTable<{{name}}Row>
            {
                public static {{name}} Instance => Nested{{name}}.instance;

                private {{name}}() : base("{{name}}", (id, cells) => new {{name}}Row(id, cells)) { }

                public {{name}}Row? GetRow(rowIds id) => RowAt((int)id);
                public ISheetRow? GetGenRow(rowIds id) => RowAt((int)id);

                private static class Nested{{name}}
                {
                    internal static readonly {{name}} instance = new();
                }

                public enum rowIds
                {

            """);
        // The members get no values, so each one's number is its place among the ids, from 0, and
        // GetRow can cast it to a row index. The @ lets an id that is a C# keyword compile.
        foreach (var id in table.RowIds)
            code.Append($"        @{id},\n");
        code.Append($$"""
                }
            }

            public sealed class {{name}}Row : SheetRow
            {
                private static readonly SheetColumns Keys = new({{string.Join(", ", Array.ConvertAll(table.Columns, key => $"\"{key}\""))}});


            """);
        // The underscore makes a legal field name even of a column called class.
        for (var i = 0; i < table.Columns.Length; i++)
            code.Append($"    public readonly {FieldType(table.ColumnTypes[i])} _{table.Columns[i]};\n");

        code.Append($$"""

                public {{name}}Row(string id, string[] cells) : base(id, Keys)
                {
                    var read = new CellReader("{{name}}", id, Keys, cells);

            """);
        // Index 0 is the first column after id, as in Keys and in GetStringDataByIndex; the three
        // must keep the same order.
        for (var i = 0; i < table.Columns.Length; i++)
            code.Append($"        _{table.Columns[i]} = read.{Reader(table.ColumnTypes[i])}({i});\n");

        code.Append("""
                }

                public override string GetStringDataByIndex(int index) => index switch
                {

            """);
        for (var i = 0; i < table.Columns.Length; i++)
            code.Append($"        {i} => AsText(_{table.Columns[i]}),\n");
        code.Append("""
                    _ => "",
                };
            }

            """);
        return code.ToString();
    }

    /// <summary>
    /// The ~ changes only how a cell is read, so text and ~text are both string fields. Names such
    /// as int are C# types already and pass unchanged.
    /// </summary>
    private static string FieldType(string type) => type.TrimStart('~') switch
    {
        "text" => "string",
        "list" => "global::System.Collections.Generic.List<string>",
        var number => number,
    };

    /// <summary>
    /// Keeps the ~, which picks the trimming reader; bool falls to the last arm.
    /// </summary>
    private static string Reader(string type) => type switch
    {
        "text" => "Text",
        "~text" => "TrimmedText",
        "list" => "List",
        "~list" => "TrimmedList",
        "int" => "Int",
        "float" => "Float",
        "byte" => "Byte",
        _ => "Bool",
    };
}
