using vrk.core.errors;

namespace vrk.core.serverData;

/// <summary>
/// Keeps data sets of the game server on this device. Every operation tells what went wrong, and goes on. A data set that can't
/// be read is kept no longer.
/// </summary>
public interface IDataCacheRepository
{
    bool Enabled { get; set; }

    /// <summary>Takes over the changes of a data set.</summary>
    /// <returns>
    /// The whole data set as it is now, even if it could not be stored; null if what was kept of it can't be read.
    /// </returns>
    ChecksumDiff? Write(ChecksumDiff diff, out ErrorInfo error);

    /// <summary>The checksums of the groups that are kept, by name.</summary>
    Dictionary<string, string> GetChecksums(string dataType, out ErrorInfo error);

    /// <summary>The whole data set, without groups if nothing is kept.</summary>
    ChecksumDiff GetCachedDiff(string dataType, out ErrorInfo error);

    /// <summary>Deletes all data sets.</summary>
    /// <returns>Whether nothing is left.</returns>
    bool Clear(out ErrorInfo error);

    /// <inheritdoc cref="Clear(out ErrorInfo)"/>
    bool Clear(string dataType, out ErrorInfo error);
}
