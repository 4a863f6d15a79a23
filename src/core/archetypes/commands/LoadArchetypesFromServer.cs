using System.Collections;
using vrk.core.archetypes.messages;
using vrk.core.protobuf;

namespace vrk.core.archetypes.commands;

/// <summary>Asks the server for its archetypes, unless those with the checksum are current.</summary>
public sealed class LoadArchetypesFromServer(SessionProvider sessionProvider, string? checksum) : Command
{
    /// <summary>Null until the server has answered or the session has ended.</summary>
    private bool? successStatus;

    /// <summary>The server's list, if it sent one.</summary>
    public ProtoAllArchetypesFound? ProtoArchetypesFound { get; private set; }

    public bool ChecksumMatched { get; private set; }

    public bool Succeeded => successStatus == true;

    /// <summary>Builds the archetypes of the server's list.</summary>
    /// <param name="archetypes">Gets them.</param>
    /// <param name="factory">Builds them.</param>
    /// <param name="cacheFolder">Gets a file for each, if it is given.</param>
    public void ParseInto(IDictionary<ArchetypeID, ArchetypeComponent> archetypes, IArchetypeFactory factory, string? cacheFolder)
    {
        foreach (var archetype in ProtoArchetypesFound?.Archetypes ?? [])
        {
            var id = archetype.GetID();
            var path = cacheFolder is null ? null : new ArchetypeFolder(cacheFolder).FileOf(id);
            archetypes[id] = factory.Create(id, new ProtobufAttributes(path, archetype.attributes));
        }
    }

    protected override IEnumerator execute()
    {
        var exchange = new ArchetypesExchange(sessionProvider, new GetProtobufAllArchetypesList { Checksum = checksum });

        foreach (var step in exchange)
        {
            yield return step;
        }

        ProtoArchetypesFound = exchange.Found;
        ChecksumMatched = exchange.ChecksumMatched;
        successStatus = ChecksumMatched || ProtoArchetypesFound is not null;
    }
}
