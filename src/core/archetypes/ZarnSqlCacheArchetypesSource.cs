using System.Collections;
using vrk.core.archetypes.commands;
using vrk.core.errors;

namespace vrk.core.archetypes;

/// <summary>
/// Keeps all archetypes in memory, and the server's last full list with its checksum in a database, from which the next start
/// reads them: at once, since the server will nearly always say that they are right. Changes during a session are not stored: the
/// next full list contains them.
/// </summary>
/// <inheritdoc cref="ArchetypeSource(SessionProvider, IArchetypeFactory, IHandleErrorInfo?)"/>
/// <param name="repository">The database.</param>
/// <param name="begun">What is already being read from it.</param>
public sealed class ZarnSqlCacheArchetypesSource(
    SessionProvider sessionProvider,
    IArchetypeFactory factory,
    ISqlArchetypesRepository repository,
    IHandleErrorInfo? errorHandler = null,
    StoredArchetypes? begun = null)
    : MemoryArchetypeSource(sessionProvider, factory, errorHandler)
{
    /// <summary>The list that is stored, read before anybody asks for it. Null if there is none, and once it was used.</summary>
    private StoredArchetypes? first = begun ?? StoredArchetypes.Begin(repository);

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
        var known = first;
        var exchange = new LoadSqlArchetypes(repository, sessionProvider, factory, SetCache, knownChecksum: known?.Checksum);
        first = null;

        foreach (var step in exchange)
        {
            yield return step;
        }

        if (exchange.ChecksumMatched)
        {
            var reading = (known?.Reading ?? StoredArchetypes.Read(repository)).AsCommand();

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
        else if (known is { Reading: var unneeded })
        {
            // On a busy machine it may not have begun yet. Nobody is to close the repository before it has.
            foreach (var step in unneeded.AsCommand())
            {
                yield return step;
            }
        }

        if (exchange.Succeeded)
        {
            finish(exchange.Checksum);
        }
        else
        {
            reportFailure();
        }
    }
}
