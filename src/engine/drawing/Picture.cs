using System.Runtime.InteropServices;
using SkiaSharp;
using vrk.engine.content;

namespace vrk.engine.drawing;

/// <summary>A picture made of pixels: from a file, downloaded, or drawn by a camera. Pieces that show it follow its changes.</summary>
public sealed class Picture : Asset
{
    private readonly List<Visual> users = [];

    private SmallerCopies? copies;

    private Picture(SKImage pixels) => Pixels = pixels;

    public Vector2 Size => Pixels is null ? Vector2.Zero : new Vector2(Pixels.Width, Pixels.Height);

    /// <summary>Null once the picture was unloaded.</summary>
    internal SKImage? Pixels { get; private set; }

    /// <summary>Decodes a picture file, on any thread.</summary>
    /// <exception cref="InvalidDataException">It holds no whole picture.</exception>
    public static Picture Read(byte[] file) =>
        new(Decode(SKCodec.Create(new SKMemoryStream(file))) ?? throw new InvalidDataException("The file holds no whole picture."));

    /// <summary>The same, but a picture that nobody draws is never decoded: for games that nobody looks at.</summary>
    /// <exception cref="InvalidDataException">The file is no picture.</exception>
    public static Picture ReadLate(byte[] file) => new(SKImage.FromEncodedData(file) ?? throw new InvalidDataException("The file holds no picture."));

    /// <summary>A picture of these colours, row by row from the upper left corner.</summary>
    public static Picture Of(ReadOnlySpan<Color32> pixels, int width)
    {
        if (pixels.Length % width != 0)
        {
            throw new ArgumentException($"{pixels.Length} pixels don't fill rows of {width}.", nameof(pixels));
        }

        var info = new SKImageInfo(width, pixels.Length / width, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        return new Picture(SKImage.FromPixelCopy(info, MemoryMarshal.AsBytes(pixels)));
    }

    /// <summary>An empty picture for a camera to draw on.</summary>
    public static Picture Empty(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        return new Picture(surface.Snapshot());
    }

    /// <summary>The picture as a PNG file.</summary>
    /// <exception cref="InvalidOperationException">It was unloaded.</exception>
    public byte[] ToPng()
    {
        using var file = (Pixels ?? throw new InvalidOperationException($"{Path} was unloaded.")).Encode(SKEncodedImageFormat.Png, quality: 100);
        return file.ToArray();
    }

    /// <summary>Null if there is not a whole picture to decode. Disposes the codec.</summary>
    internal static SKImage? Decode(SKCodec? codec)
    {
        using (codec)
        {
            if (codec is null)
            {
                return null;
            }

            var info = codec.Info.WithColorType(SKImageInfo.PlatformColorType).WithAlphaType(SKAlphaType.Premul);
            using var pixels = new SKBitmap(info);

            if (codec.GetPixels(info, pixels.GetPixels()) != SKCodecResult.Success)
            {
                return null;
            }

            pixels.SetImmutable();
            return SKImage.FromBitmap(pixels);
        }
    }

    /// <inheritdoc cref="SmallerCopies.At"/>
    internal SKImage PixelsAt(float scale, bool leans) => (copies ??= new SmallerCopies(Pixels!)).At(scale, leans);

    /// <summary>Takes over new pixels and has what shows them drawn again.</summary>
    internal void Replace(SKImage pixels)
    {
        dispose();
        Pixels = pixels;

        foreach (var user in users)
        {
            user.Changed();
        }
    }

    internal void Join(Visual user) => users.Add(user);

    internal void Leave(Visual user) => users.Remove(user);

    protected internal override void OnUnloaded()
    {
        dispose();
        Pixels = null;
    }

    private void dispose()
    {
        Pixels?.Dispose();
        copies?.Dispose();
        copies = null;
    }
}
