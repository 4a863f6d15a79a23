using vrk.core.networking;

namespace vrk.core.obb;

/// <summary>What all loops around the expansion file share.</summary>
internal static class ObbRetries
{
    /// <summary>The host's header that holds, among other things, the file's digest.</summary>
    public const string DigestHeader = "x-amz-meta-s3cmd-attrs";

    /// <summary>How many seconds to wait between attempts: at first hardly any, later up to 30.</summary>
    public static ExponentialBackoff Pauses() => new(slotTime: 2, exponentCeiling: 4);

    /// <summary>Whoever listens can't break what it listens to.</summary>
    public static void Tell<T>(this Action<T>? callback, T value)
    {
        try
        {
            callback?.Invoke(value);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}
