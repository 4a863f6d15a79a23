using System.Diagnostics.CodeAnalysis;
using vrk.core.archetypes;

namespace vrk.core.sqlite.archetypes;

/// <summary>All archetypes, with the checksum of the list that they came with.</summary>
/// <param name="archetypeTable">Says which attributes are kept, and how.</param>
/// <param name="factory">Builds the archetypes that are read.</param>
public sealed partial class ArchetypeDB(ArchetypeTable archetypeTable, IArchetypeFactory factory)
    : CoreDB, ISqlArchetypesRepository, IVersionedModel
{
    private readonly StringPairTable checksumTable = new("Checksums");
    private IErrorHandler? errorHandler;
    private ArchetypeSQLiteCommand? selectArchetypeCommand;
    private ArchetypeSQLiteCommand? selectAllArchetypesCommand;
    private SimpleSQLiteCommand? selectAllArchetypeIDsCommand;
    private SimpleSQLiteCommand? archetypeExistsCommand;
    private ArchetypeWriter? writer;

    public override IErrorHandler ErrorHandler
    {
        get => errorHandler ??= new DefaultArchetypeErrorHandler(this);
        set => errorHandler = value ?? throw new InvalidOperationException("Cannot set ErrorHandler to null");
    }

    /// <summary>Never changes: views watch the source that the archetypes are read into.</summary>
    public ulong Version => 1;

    protected override IReadOnlyList<Table> InitialTables => [checksumTable, archetypeTable];

    public Dictionary<string, string> GetChecksums() => GetChecksums(out _);

    /// <summary>Waits if another thread reads or writes the archetypes.</summary>
    public Dictionary<string, string> GetChecksums(out SQLite3.Result result)
    {
        using var work = atWork.EnterScope();
        return readPairs(checksumTable, "ArchetypeDB.GetChecksums", out result);
    }

    public void SetChecksums(IEnumerable<KeyValuePair<string, string>> pairs) => SetChecksums(pairs, out _);

    public void SetChecksums(IEnumerable<KeyValuePair<string, string>> pairs, out SQLite3.Result result) =>
        result = writePairs(checksumTable, pairs, "ArchetypeDB.SetChecksums");

    /// <summary>Forgets the checksums, so that the whole list is asked for again.</summary>
    public void Clear()
    {
        if (conn is not null)
        {
            clear(checksumTable, "ArchetypeDB.Clear, checksums");
        }
    }

    protected override void initialize()
    {
        selectArchetypeCommand = archetypeTable.GetSelectArchetypeCommand(conn, factory);
        archetypeExistsCommand = archetypeTable.GetExistsCommand(conn);
        selectAllArchetypesCommand = archetypeTable.GetSelectAllCommand(conn, factory);
        selectAllArchetypeIDsCommand = archetypeTable.GetAllArchetypeIDsCommand(conn);
        writer = new ArchetypeWriter(archetypeTable, conn!);
    }

    protected override void close(bool cleanupManagedReferences)
    {
        selectArchetypeCommand?.Dispose();
        archetypeExistsCommand?.Dispose();
        selectAllArchetypesCommand?.Dispose();
        selectAllArchetypeIDsCommand?.Dispose();
        writer?.Dispose();
        selectArchetypeCommand = selectAllArchetypesCommand = null;
        archetypeExistsCommand = selectAllArchetypeIDsCommand = null;
        writer = null;
    }

    /// <summary>The checksums vouch for archetypes that are no longer there.</summary>
    protected override void onTableRebuilt(Table table)
    {
        if (table == archetypeTable)
        {
            RebuildTable(checksumTable);
        }
    }

    private static T opened<T>([NotNull] T? command)
        where T : class =>
        command ?? throw new InvalidOperationException("DB not initialized");
}
