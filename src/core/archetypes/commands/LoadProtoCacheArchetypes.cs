/*
 * Reads the kept list, sends its checksum through an ArchetypesExchange and lets the answer decide
 * which list ProtoArchetypes shows. A new list replaces the kept one in memory and in the file, a
 * confirmation leaves the kept one in place, and no answer leaves none. Trouble with the file is
 * only logged, so Status tells of nothing but a lost session.
 */
using System.Collections;
using vrk.core.archetypes.messages;
using vrk.core.errors;
using vrk.core.fileio;
using vrk.core.protobuf;
using vrk.protocol.collection;

namespace vrk.core.archetypes.commands;

/// <summary>Gets the server's list of archetypes from a file, if that is current, and otherwise from the server, for the file.</summary>
public sealed class LoadProtoCacheArchetypes(string protoCacheFilePath, SessionProvider sessionProvider) : Command, IFailable
{
    private const int disconnected = 1;

    private ProtoAllArchetypesFound? allArchetypesFound;

    /// <summary>Null if there is no list, even though the server has confirmed it.</summary>
    public IReadOnlyList<protocol.Archetype>? ProtoArchetypes => allArchetypesFound?.Archetypes;

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        // Must come before the request, which carries this list's checksum. Without a readable
        // file the checksum is null, which asks for the whole list.
        allArchetypesFound = read();
        var exchange = new ArchetypesExchange(
            sessionProvider, new GetProtobufAllArchetypesList { Checksum = allArchetypesFound?.Checksum });

        foreach (var step in exchange)
        {
            yield return step;
        }

        if (exchange.Found is { } found)
        {
            allArchetypesFound = found;
            write(found);
        }
        else if (!exchange.ChecksumMatched)
        {
            // The kept list was not confirmed, so it is dropped. Otherwise callers, who test
            // ProtoArchetypes for null, would take it for current.
            allArchetypesFound = null;
            Status = new ErrorInfo { Code = disconnected, Exception = new InvalidOperationException("Disconnected while loading.") };
        }
    }

    /// <summary>
    /// A missing file and an unreadable one both give null, so a damaged file costs a full download
    /// and doesn't stop the loading.
    /// </summary>
    private ProtoAllArchetypesFound? read()
    {
        try
        {
            return VRKFileIO.File.Exists(protoCacheFilePath) && ProtobufProcessor.FromDisk<AllArchetypesFound>(protoCacheFilePath) is { } kept
                ? ProtoAllArchetypesFound.ConvertFromProtobuf(kept)
                : null;
        }
        catch (Exception failure)
        {
            Log.Error($"Exception while loading protobuf archetypes from {protoCacheFilePath}:\n{failure.Message}");
            return null;
        }
    }

    /// <summary>
    /// A failure here leaves the new list usable for this session, since it was assigned before.
    /// </summary>
    private void write(ProtoAllArchetypesFound found)
    {
        try
        {
            ProtobufProcessor.ToDisk(found.RawMsg, protoCacheFilePath);
        }
        catch (Exception failure)
        {
            Log.Error($"Exception while saving protobuf archetypes to {protoCacheFilePath}:\n{failure.Message}");
        }
    }
}
