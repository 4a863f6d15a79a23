using vrk.core.fileio;

namespace vrk.core.archetypes.commands;

/// <summary>
/// The archetypes as files: one for each, named by its identifier, with a list of the identifiers and the checksum of the whole.
/// </summary>
internal readonly record struct ArchetypeFolder(string Path)
{
    public string Checksum => VRKFileIO.Path.Combine(Path, "checksum");

    public string Keys => VRKFileIO.Path.Combine(Path, "keys");

    public string FileOf(ArchetypeID id) => VRKFileIO.Path.Combine(Path, id.ToString());
}
