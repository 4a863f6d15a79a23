using vrk.core.archetypes.commands;

namespace vrk.core.archetypes;

/// <summary>
/// The whole list that a repository has, on its way into memory. There may be tens of thousands, so another thread reads them, and begins
/// before anybody knows whether the server still has the same.
/// </summary>
public sealed class StoredArchetypes
{
    private StoredArchetypes(string checksum, Task<IReadOnlyDictionary<ArchetypeID, ArchetypeComponent>?> reading) =>
        (Checksum, Reading) = (checksum, reading);

    /// <summary>The one that the server gave with the list.</summary>
    public string Checksum { get; }

    /// <summary>Gives null if the archetypes can't be read. The server has to send them again then.</summary>
    public Task<IReadOnlyDictionary<ArchetypeID, ArchetypeComponent>?> Reading { get; }

    /// <summary>Null if no whole list is stored. Nobody is to close the repository before it has been read.</summary>
    public static StoredArchetypes? Begin(ISqlArchetypesRepository repository) =>
        // Asked for first: the reading keeps everybody else from the repository.
        LoadSqlArchetypes.ChecksumOf(repository) is { } checksum ? new StoredArchetypes(checksum, Read(repository)) : null;

    /// <inheritdoc cref="Reading"/>
    public static Task<IReadOnlyDictionary<ArchetypeID, ArchetypeComponent>?> Read(ISqlArchetypesRepository repository) => Task.Run(() =>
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
    });
}
