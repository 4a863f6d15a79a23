using System.Text.Json;
using vrk.core.errors;
using vrk.core.fileio;
using vrk.engine.storage;

namespace vrk.core.serverData;

/// <summary>Keeps each data set in two JSON files: its groups, and the checksums of these.</summary>
public sealed class RawJsonDataCacheRepository : Component, IDataCacheRepository
{
    [Authored]
    private string dataDirectory = "cachedMessages";

    private string folder => Paths.AppDataPath(dataDirectory);

    public ChecksumDiff? Write(ChecksumDiff diff, out ErrorInfo error)
    {
        var stored = GetCachedDiff(diff.DataType, out error);

        if (error.Failed)
        {
            return null;
        }

        stored.ApplyDiff(diff);

        try
        {
            var checksums = stored.GetChecksums();

            // The data first: with old checksums the server merely sends some of it again, with new ones never.
            write(dataFile(diff.DataType), stored);
            write(checksumFile(diff.DataType), checksums);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            error = new CacheableDataException(diff.DataType, failure.Message, CacheableDataException.STORAGE_WRITE_ERROR);
        }

        return stored;
    }

    public Dictionary<string, string> GetChecksums(string dataType, out ErrorInfo error) =>
        read<Dictionary<string, string>>(
            dataType, checksumFile, static _ => true, CacheableDataException.CACHED_CHECKSUM_FORMAT_ERROR, out error) ?? [];

    public ChecksumDiff GetCachedDiff(string dataType, out ErrorInfo error) =>
        read<ChecksumDiff>(dataType, dataFile, ChecksumDiffUtil.IsMergeable, CacheableDataException.CACHED_DATA_FORMAT_ERROR, out error)
        ?? new ChecksumDiff { DataType = dataType };

    public bool Clear(out ErrorInfo error) =>
        delete(VRKFileIO.Directory.Exists(folder) ? [.. VRKFileIO.Directory.EnumerateFiles(folder)] : [], "All", out error);

    public bool Clear(string dataType, out ErrorInfo error) => delete([checksumFile(dataType), dataFile(dataType)], dataType, out error);

    /// <summary>What can't be read, as when the program that wrote it had other records, is dropped with all else of its data set.</summary>
    private T? read<T>(string dataType, Func<string, string> fileOf, Predicate<T> isUsable, int codeIfMalformed, out ErrorInfo error)
        where T : class
    {
        error = ErrorInfo.NONE;

        try
        {
            return !JSON.TryDeserialize(VRKFileIO.File.ReadAllText(fileOf(dataType)), out T? read) ? throw new JsonException("Malformed JSON.")
                : read is null || isUsable(read) ? read
                : throw new JsonException("Some of it is missing.");
        }
        catch (CacheableDataException failure)
        {
            error = failure;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Nothing is kept, or it is out of reach: the server sends everything.
        }
        catch (Exception failure)
        {
            Clear(dataType, out _);
            error = new CacheableDataException(dataType, failure.Message, codeIfMalformed);
        }

        return null;
    }

    private static void write(string path, object content) => AtomicFile.Write(path, stream => stream.Write(JSON.ToBytes(content)));

    private static bool delete(string[] files, string dataType, out ErrorInfo error)
    {
        error = ErrorInfo.NONE;

        foreach (var file in files)
        {
            try
            {
                VRKFileIO.File.Delete(file);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                error = new CacheableDataException(dataType, failure.Message, CacheableDataException.CLEAR_DATA_FAILED_ERROR);
            }
        }

        return !Array.Exists(files, VRKFileIO.File.Exists);
    }

    private string checksumFile(string dataType) => $"{dataFile(dataType)}_checksums";

    /// <summary>The name comes from the server, and must not lead anywhere else.</summary>
    private string dataFile(string dataType) =>
        dataType.Length > 0 && dataType.All(char.IsAsciiLetterOrDigit)
            ? VRKFileIO.Path.Combine(folder, dataType)
            : throw new CacheableDataException(dataType, "This is no name of a data set.");
}
