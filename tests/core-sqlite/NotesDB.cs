namespace vrk.core.sqlite.tests;

/// <summary>The smallest database of use: notes by name.</summary>
internal sealed class NotesDB(int tableVersion = 1) : CoreDB
{
    private readonly NoteTable notes = new(tableVersion);

    public override IErrorHandler ErrorHandler { get => field ??= new DefaultErrorHandler(this); set; }

    public string? this[string name]
    {
        get
        {
            using var select = notes.GetSelectCommand(conn);
            select.AddArgument(name);
            select.ExecuteQuery(out string? note);
            return note;
        }

        set
        {
            using var insert = notes.GetInsertCommand(conn);
            insert.AddArguments(name, value);
            // The result code goes to succeeds and the setter returns normally after a failed
            // write; the full-disk test depends on that.
            succeeds(insert.ExecuteNonQuery(), "NotesDB");
        }
    }

    protected override IReadOnlyList<Table> InitialTables => [notes];

    protected override void initialize()
    {
    }
}

internal sealed class NoteTable(int version) : KeyValueTable("Notes", "TEXT")
{
    public override int Version { get; } = version;
}

internal sealed record Config(string DbPath) : IDatabaseConfig
{
    public int SchemaVersion { get; init; } = 2;

    public string? PrebuiltPath { get; init; }

    public string? PrebuiltVersion { get; init; }
}
