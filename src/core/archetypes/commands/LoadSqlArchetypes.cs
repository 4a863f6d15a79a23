using System.Collections;
using vrk.core.archetypes.messages;

namespace vrk.core.archetypes.commands;

/// <summary>
/// Brings the stored archetypes up to date: asks the server whether they are, and if not replaces them by its list.
/// </summary>
/// <param name="repository">Where they are stored.</param>
/// <param name="sessionProvider">The way to the server.</param>
/// <param name="factory">Builds the archetypes of a new list, on any thread.</param>
/// <param name="cacheCallback">
/// Takes a new list once it is stored. With it the command works on another thread, and nobody else may use the store meanwhile;
/// without it everybody asks the store at any time, so the command keeps to the main thread.
/// </param>
/// <param name="trustsRepository">Whether what is stored may be right. Otherwise the whole list is asked for.</param>
/// <param name="knownChecksum">That of the stored list, if the caller has it already. The store may be busy.</param>
public sealed class LoadSqlArchetypes(
    ISqlArchetypesRepository repository,
    SessionProvider sessionProvider,
    IArchetypeFactory factory,
    Action<IEnumerable<ArchetypeComponent>>? cacheCallback = null,
    bool trustsRepository = true,
    string? knownChecksum = null) : Command
{
    private const string checksumKey = "all";

    /// <summary>Null until the archetypes are up to date or the session has ended.</summary>
    private bool? successStatus;

    /// <summary>The stored archetypes were up to date.</summary>
    public bool ChecksumMatched { get; private set; }

    public bool Succeeded => successStatus == true;

    /// <summary>That of the list that is current; null if that isn't known.</summary>
    public string? Checksum { get; private set; }

    /// <summary>Null if no whole list is stored.</summary>
    public static string? ChecksumOf(ISqlArchetypesRepository repository) => repository.GetChecksums().Values.FirstOrDefault();

    protected override IEnumerator execute()
    {
        var request = makeRequest();
        var exchange = new ArchetypesExchange(sessionProvider, request);

        foreach (var step in exchange)
        {
            yield return step;
        }

        if (exchange.Found is { } found)
        {
            foreach (var step in takeOver(found))
            {
                yield return step;
            }
        }

        ChecksumMatched = exchange.ChecksumMatched;
        Checksum = exchange.Found?.Checksum ?? request?.Checksum ?? knownChecksum;
        successStatus = ChecksumMatched || exchange.Found is not null;
    }

    private GetProtobufAllArchetypesList? makeRequest()
    {
        // The server of such a session sends its answer unasked; only a second list has to be asked for.
        if (trustsRepository && sessionProvider.Options.GetValueOrDefault("useStreamingMessages") == "true")
        {
            return null;
        }

        return new GetProtobufAllArchetypesList { Checksum = trustsRepository ? knownChecksum ?? ChecksumOf(repository) : null };
    }

    private IEnumerator takeOver(ProtoAllArchetypesFound found)
    {
        if (cacheCallback is null)
        {
            store(found);
            yield break;
        }

        var work = Task.Run(() => store(found)).AsCommand();

        foreach (var step in work)
        {
            yield return step;
        }

        cacheCallback(work.Result!);
    }

    private List<ArchetypeComponent> store(ProtoAllArchetypesFound found)
    {
        List<ArchetypeComponent> archetypes =
            [.. found.Archetypes.AsParallel().AsOrdered().Select(archetype => archetype.ToComponent(factory))];

        try
        {
            repository.SetArchetypeData(archetypes, [new(checksumKey, found.Checksum)]);
        }
        catch (Exception failure)
        {
            // The game can be played without the store. The next start has the list sent again.
            Log.Exception(failure);
        }

        return archetypes;
    }
}
