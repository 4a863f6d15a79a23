using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>An animated picture, each frame of which is whole, so that those can be left out for which there is no time.</summary>
internal sealed class Film : IDisposable
{
    private readonly SKCodec codec;

    /// <summary>When each frame gives way to the next, in seconds.</summary>
    private readonly float[] ends;

    private Film(SKCodec codec)
    {
        this.codec = codec;
        var time = 0f;
        ends = [.. codec.FrameInfo.Select(frame => time += frame.Duration / 1000f)];
    }

    public float Length => ends[^1];

    /// <exception cref="InvalidDataException">It is none.</exception>
    public static Film Read(byte[] file) =>
        SKCodec.Create(new SKMemoryStream(file)) is { FrameCount: > 0 } codec ? new Film(codec) : throw new InvalidDataException("The file holds no film.");

    /// <summary>The frame that shows at a time; the last one after the end.</summary>
    public int FrameAt(float time) => Math.Min(ends.Length - 1, Array.FindIndex(ends, end => time < end) is var frame and >= 0 ? frame : int.MaxValue);

    /// <summary>Takes a moment: call it on another thread, and only once at a time.</summary>
    public SKImage? Decode(int frame)
    {
        var info = codec.Info.WithColorType(SKImageInfo.PlatformColorType).WithAlphaType(SKAlphaType.Premul);
        using var pixels = new SKBitmap(info);

        if (codec.GetPixels(info, pixels.GetPixels(), new SKCodecOptions(frame)) != SKCodecResult.Success)
        {
            return null;
        }

        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }

    public void Dispose() => codec.Dispose();
}
