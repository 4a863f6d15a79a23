/*
 * Hashes the file on a worker thread while execute yields once per step until the result is there.
 * The worker shares only the progress and a cancellation token with the stepping side; its result
 * arrives through the task. Status may be read only after the command has finished.
 */
using System.Collections;
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using vrk.core.errors;

namespace vrk.core.obb;

/// <summary>Compares a file with the digest that its host has noted of it. If there is none, the file counts as good.</summary>
/// <param name="s3Attributes">What the host has noted, such as "uid:0/md5:0cc175b9c0f1b6a831c399e269772661"; null for nothing.</param>
/// <param name="filePath">The file on this device.</param>
public sealed partial class ValidateObbChecksum(string[]? s3Attributes, string filePath) : Command, IFailable
{
    private const int pieceLength = 1 << 16;

    private ErrorInfo? internalStatus;
    /// <summary>
    /// Written by the worker and read by whoever shows it, hence volatile.
    /// </summary>
    private volatile float progress;

    /// <summary>From 0 to 1.</summary>
    public float Progress => progress;

    public ErrorInfo Status => internalStatus ?? throw new InvalidOperationException("Command must be finished before checking status");

    protected override IEnumerator execute()
    {
        using var end = new CancellationTokenSource();
        // Taken before the worker starts, because end.Token throws once the source is disposed,
        // and a worker that starts late could meet that.
        var token = end.Token;

        try
        {
            var comparing = Task.Run(() => compare(token), CancellationToken.None);

            while (!comparing.IsCompleted)
            {
                yield return null;
            }

            internalStatus = comparing.FinishedResult();
        }
        finally
        {
            // Also runs when the stepping is given up early, and then stops the worker at its next
            // piece. After a normal end it has no effect.
            end.Cancel();
        }
    }

    /// <summary>The last one counts.</summary>
    [GeneratedRegex("md5:([0-9a-f]{32})", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.RightToLeft)]
    private static partial Regex digest();

    private ErrorInfo compare(CancellationToken end)
    {
        // Null attributes join to an empty text, which has no match. Of several digests, the
        // search from the right finds the last.
        if (digest().Match(string.Join(',', s3Attributes ?? [])) is not { Success: true, Groups: [_, var expected] })
        {
            return ErrorInfo.NONE;
        }

        try
        {
            var local = Convert.ToHexStringLower(read(end));

            if (expected.Value.Equals(local, StringComparison.OrdinalIgnoreCase))
            {
                return ErrorInfo.NONE;
            }

            Log.Error($"ValidateObbChecksum: S3 Checksum {expected.Value} does not match local checksum {local}!");
            return DownloadObbErrorCodes.LOCAL_OBB_CHECKSUM_MISMATCH;
        }
        catch (Exception failure)
        {
            // Covers an unreadable file as well as cancellation. Unlike a mismatch, this code
            // isn't final for DownloadObbCommand.
            return new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure };
        }
    }

    private byte[] read(CancellationToken end)
    {
        using var file = new FileStream(filePath, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        var piece = new byte[pieceLength];

        while (file.Read(piece) is > 0 and var count)
        {
            end.ThrowIfCancellationRequested();
            // Only count bytes are new; the rest of the buffer is left from the piece before. With
            // full reads, 200000 bytes come as three pieces of 65536 and one of 3392.
            hash.AppendData(piece, 0, count);
            // An empty file never gets here, so nothing is divided by zero.
            progress = file.Position / (float)file.Length;
        }

        return hash.GetHashAndReset();
    }
}
