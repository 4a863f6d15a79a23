using System.Collections;
using vantrel.preferences;
using vrk.core.archetypes;
using vrk.core.sqlite.archetypes;

namespace vantrel.cards.archetypes;

/// <summary>
/// Keeps the archetypes between two visits. The build says where. Reading tens of thousands takes longer than signing in, so it begins while the
/// game's content is brought up to date.
/// </summary>
public sealed class ArchetypeStore : Component
{
    private readonly VantrelArchetypes factory = new();
    private StepTask? opening;
    private ArchetypeDB? database;
    private StoredArchetypes? stored;

    /// <summary>Opens it, once.</summary>
    /// <returns>Ends when it is open.</returns>
    public StepTask Open() => opening ??= StartTask(open());

    /// <summary>Where this session gets its archetypes. The store has to be open.</summary>
    public IArchetypeSource MakeSource(SessionProvider session) => Prefs.Instance.ArchetypeCache.Get().Get() switch
    {
        "SQLCache" => new ZarnSqlCacheArchetypesSource(session, factory, database!, begun: stored),
        "SQLOnly" => new ZarnSqlArchetypesSource(session, factory, database!),
        "ProtoCache" => new ZarnProtoCacheArchetypeSource(session, factory, System.IO.Path.Combine(Engine.Current.Host.DataFolder, "archetypes.bin")),
        _ => new ZarnArchetypesSource(session, factory, cacheOnDisk: true),
    };

    protected override void OnDestroyed() => database?.Dispose();

    private IEnumerator open()
    {
        // Whoever is asked for content can answer meanwhile.
        yield return null;
        var kind = Prefs.Instance.ArchetypeCache.Get().Get();

        if (kind is "SQLCache" or "SQLOnly")
        {
            database = new ArchetypeDB(new VantrelArchetypesTable(), factory);
            yield return new InitializeArchetypeSQL(database);
            stored = kind == "SQLCache" ? StoredArchetypes.Begin(database) : null;
        }
    }
}
