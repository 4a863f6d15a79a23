namespace vrk.core.fileio;

/// <summary>Copies from one stream into another.</summary>
public static class StreamUtil
{
    private const int defaultBufferSize = 2048;

    /// <summary>Copies all that is left of the input.</summary>
    public static void CopyTo(Stream input, Stream output, int bufferSize = defaultBufferSize)
    {
        if (!input.CanRead)
        {
            throw new InvalidOperationException("Input stream must be readable.");
        }

        if (!output.CanWrite)
        {
            throw new InvalidOperationException("Output stream must be writable");
        }

        input.CopyTo(output, bufferSize);
    }
}
