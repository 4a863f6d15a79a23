using System.Buffers;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>
/// Colours calculated point by point for a soft picture of height 1: few points are enough, the rest lies between them.
/// </summary>
internal sealed class ColorField : IDisposable
{
    private readonly float width;
    private readonly uint[] pixels;

    public ColorField(float width, int rows)
    {
        this.width = width;
        Rows = rows;
        Columns = (int)MathF.Ceiling(rows * width);

        // Borrowed: an array as large as this, made for each picture, would bring on the longest garbage collections.
        pixels = ArrayPool<uint>.Shared.Rent(Columns * rows);
    }

    public int Columns { get; }

    public int Rows { get; }

    public Vector3 this[int column, int row]
    {
        set
        {
            var bytes = Vector3.Clamp(value, Vector3.Zero, Vector3.One) * 255 + new Vector3(0.5f);
            pixels[row * Columns + column] = (uint)bytes.Z | (uint)bytes.Y << 8 | (uint)bytes.X << 16 | 0xFF000000;
        }
    }

    public void Dispose() => ArrayPool<uint>.Shared.Return(pixels);

    /// <summary>All points have their colours by then.</summary>
    public void Paint(SKCanvas canvas)
    {
        var info = new SKImageInfo(Columns, Rows, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var image = SKImage.FromPixelCopy(info, MemoryMarshal.AsBytes(pixels.AsSpan(0, Columns * Rows)));
        using var paint = new SKPaint();
        canvas.DrawImage(image, new SKRect(0, 0, width, 1), new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}
