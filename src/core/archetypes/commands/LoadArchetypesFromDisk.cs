using System.Collections;
using vrk.core.errors;
using vrk.core.fileio;
using vrk.core.protobuf;
using vrk.protocol;

namespace vrk.core.archetypes.commands;

/// <summary>Finds out which archetypes a folder has. An empty or missing folder is no failure.</summary>
public sealed class LoadArchetypesFromDisk(string folder) : Command, IFailable
{
    private readonly ArchetypeFolder files = new(folder);
    private UUID[] protoKeys = [];

    /// <summary>Null if there are no archetypes.</summary>
    public string? Checksum { get; private set; }

    public ErrorInfo Error { get; private set; }

    public ErrorInfo Status => Error;

    /// <summary>Builds the archetypes. A file that is missing or cannot be read ends it with an exception.</summary>
    public void ParseInto(IDictionary<ArchetypeID, ArchetypeComponent> archetypes, IArchetypeFactory factory)
    {
        foreach (var key in protoKeys)
        {
            var id = new ArchetypeID(key.ToGuid());
            archetypes[id] = factory.Create(id, new ProtobufAttributes(files.FileOf(id)));
        }
    }

    protected override IEnumerator execute()
    {
        try
        {
            read();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            Error = new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure };
            Checksum = null;
        }

        yield break;
    }

    private void read()
    {
        if (!VRKFileIO.File.Exists(files.Checksum) || !VRKFileIO.File.Exists(files.Keys))
        {
            return;
        }

        Checksum = VRKFileIO.File.ReadAllText(files.Checksum);
        protoKeys = ProtobufProcessor.FromDisk<List<UUID>>(files.Keys)?.ToArray() ?? [];

        if (protoKeys.Length == 0)
        {
            Checksum = null;
            VRKFileIO.File.Delete(files.Checksum);
        }
    }
}
