using System.Collections;
using vrk.core.archetypes.commands;
using vrk.core.errors;

namespace vrk.core.archetypes;

/// <summary>
/// Keeps all archetypes in memory, and the server's last full list with its checksum in a database, from which the next start
/// reads them: at once, since the server will nearly always say that they are right. Changes during a session are not stored: the
/// next full list contains them.
/// </summary>
public sealed class ZarnSqlCacheArchetypesSource(
    SessionProvider sessionProvider, IArchetypeFactory factory, ISqlArchetypesRepository repository, IHandleErrorInfo? errorHandler = null)
    : MemoryArchetypeSource(sessionProvider, factory, errorHandler)
{
    /// <summary>The list that is stored, read before anybody asks for it. Null if there is none, and once it was used.</summary>
    private (string Checksum, Task<IReadOnlyDictionary<ArchetypeID, ArchetypeComponent>?> Reading)? first = begin(repository);

    public ISqlArchetypesRepository Repository => repository;

    public void SetCache(IEnumerable<ArchetypeComponent> archetypes)
    {
        if (archetypes.TryGetNonEnumeratedCount(out var count))
        {
            writableAll.EnsureCapacity(count);
        }

        foreach (var archetype in archetypes)
        {
            add(archetype);
        }
    }

    protected override IEnumerator load()
    {
        // Where there was no list, another game may have stored one since.
        var begun = first;
        var exchange = new LoadSqlArchetypes(repository, sessionProvider, factory, SetCache, knownChecksum: begun?.Checksum);
        first = null;

        foreach (var step in exchange)
        {
            yield return step;
        }

        if (exchange.ChecksumMatched)
        {
            var reading = (begun?.Reading ?? Task.Run(() => read(repository))).AsCommand();

            foreach (var step in reading)
            {
                yield return step;
            }

            if (reading.Result is { } stored)
            {
                writableAll.Clear();
                SetCache(stored.Values);
            }
            else
            {
                exchange = new LoadSqlArchetypes(repository, sessionProvider, factory, SetCache, trustsRepository: false);

                foreach (var step in exchange)
                {
                    yield return step;
                }
            }
        }
        else if (begun is { Reading: var unneeded })
        {
            // On a busy machine it may not have begun yet. Nobody is to close the repository before it has.
            foreach (var step in unneeded.AsCommand())
            {
                yield return step;
            }
        }

        if (exchange.Succeeded)
        {
            finish();
        }
        else
        {
            reportFailure();
        }
    }

    private static (string, Task<IReadOnlyDictionary<ArchetypeID, ArchetypeComponent>?>)? begin(ISqlArchetypesRepository repository) =>
        // Asked for first: the reading keeps everybody else from the repository.
        LoadSqlArchetypes.ChecksumOf(repository) is { } checksum ? (checksum, Task.Run(() => read(repository))) : null;

    /// <summary>Gives null if the stored archetypes cannot be read. The server has to send them again then.</summary>
    private static IReadOnlyDictionary<ArchetypeID, ArchetypeComponent>? read(ISqlArchetypesRepository repository)
    {
        try
        {
            var stored = repository.GetAllArchetypes(0, out var error);
            return error.Succeeded ? stored : null;
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return null;
        }
    }
}
