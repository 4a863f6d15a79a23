/*
 * Writes the two files that LoadArchetypesFromDisk needs before it accepts a folder. All the work
 * happens in a single step without a yield, and a failure ends up in Status instead of being
 * thrown.
 */
using System.Collections;
using System.Security;
using vrk.core.archetypes.messages;
using vrk.core.errors;
using vrk.core.fileio;
using vrk.core.protobuf;
using vrk.protocol;

namespace vrk.core.archetypes.commands;

/// <summary>
/// Completes a folder of archetypes, whose files are there, with the list of their identifiers and then the checksum, which vouches
/// for all of it.
/// </summary>
public sealed class SaveArchetypesToDisk(string folder, ProtoAllArchetypesFound msg) : Command, IFailable
{
    private readonly ArchetypeFolder files = new(folder);

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        try
        {
            VRKFileIO.Directory.CreateDirectory(files.Path);
            // An archetype without a guid is listed with a default UUID, so there are as many keys
            // as archetypes.
            ProtobufProcessor.ToDisk(msg.Archetypes.ConvertAll(static archetype => archetype.guid ?? new UUID()), files.Keys);
            // Comes last: if writing the keys fails in a folder without a checksum, there still is
            // none, and the folder counts as empty.
            VRKFileIO.File.WriteAllText(files.Checksum, msg.Checksum);
        }
        catch (Exception failure)
        {
            Status = new ErrorInfo { Code = codeOf(failure), Exception = failure };
        }

        yield break;
    }

    /// <summary>
    /// The missing directory and file are named because both are IOExceptions; a plain IOException
    /// falls through to the unspecific code, 2600000.
    /// </summary>
    private static int codeOf(Exception failure) => failure switch
    {
        PathTooLongException or ArgumentException or DirectoryNotFoundException or FileNotFoundException or NotSupportedException =>
            ArchetypeErrorCodes.CANT_WRITE_FILE_PATH_INVALID,
        UnauthorizedAccessException or SecurityException => ArchetypeErrorCodes.CANT_WRITE_NO_PERMISSION,
        _ => ArchetypeErrorCodes.CANT_WRITE_UNSPECIFIC_EXCEPTION,
    };
}
