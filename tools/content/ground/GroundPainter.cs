using SkiaSharp;

namespace vantrel.tools.ground;

/// <summary>
/// Paints the board's ground in the light of my turn, of theirs and of victory, and as it is at nightfall, by following a ray for each point. That takes
/// seconds on all processors, so players get the finished pictures.
/// </summary>
internal static class GroundPainter
{
    // Windows of all forms are full of it: wide ones see more cloud at the sides, high ones more above and below.
    private const int width = 2600;
    private const int height = 1440;

    /// <summary>How much of the height a window of 16:9 sees, and any that is wider.</summary>
    private const float seenHeight = 1080;

    private static readonly Vector3 lamplight = new(1.5f, 0.88f, 0.34f);
    private static readonly Vector3 theirLamplight = new(0.70f, 0.54f, 1.15f);
    private static readonly Vector3 embers = new(1.20f, 0.46f, 0.20f);
    private static readonly Vector3 sunlight = new(2.6f, 1.65f, 0.62f);

    public static void Paint(string folder)
    {
        var seen = look();
        Directory.CreateDirectory(folder);
        save("mine", lamplight, theirLamplight * 0.17f);
        save("theirs", lamplight * 0.19f, theirLamplight);
        save("dawn", sunlight, sunlight);
        save("mine-night", embers, theirLamplight * 0.12f);
        save("theirs-night", embers * 0.14f, theirLamplight * 0.85f);

        saveSoft("soft", lamplight * 0.7f, theirLamplight * 0.6f);
        saveSoft("dawn-soft", sunlight, sunlight);

        void save(string name, Vector3 mine, Vector3 theirs)
        {
            using var bitmap = paint(seen, mine, theirs);
            write(bitmap, Path.Combine(folder, name + ".jpg"));
        }

        void saveSoft(string name, Vector3 mine, Vector3 theirs)
        {
            using var sharp = paint(seen, mine, theirs);
            using var soft = soften(sharp);
            write(soft, Path.Combine(folder, name + ".jpg"));
        }
    }

    private static SKBitmap paint(GroundLight[] seen, Vector3 mine, Vector3 theirs)
    {
        var colors = new SKColor[seen.Length];
        Parallel.For(0, seen.Length, i => colors[i] = colorOf((seen[i].Night + seen[i].Mine * mine + seen[i].Theirs * theirs) * 0.5f, lightLeftAt(i)));
        return new SKBitmap(width, height) { Pixels = colors };
    }

    /// <summary>The ground as it lies behind what asks for all attention. It is small, since nothing in it is sharp.</summary>
    private static SKBitmap soften(SKBitmap ground)
    {
        const int smaller = 4;
        var soft = new SKBitmap(width / smaller, height / smaller);
        using var canvas = new SKCanvas(soft);
        using var image = SKImage.FromBitmap(ground);
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(10f / smaller, 10f / smaller, SKShaderTileMode.Clamp) };
        canvas.DrawImage(image, SKRect.Create(soft.Width, soft.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        return soft;
    }

    private static void write(SKBitmap picture, string file)
    {
        using var stream = File.Create(file);
        picture.Encode(stream, SKEncodedImageFormat.Jpeg, 88);
    }

    private static GroundLight[] look()
    {
        var seen = new GroundLight[width * height];
        var smooth = new GroundLight[seen.Length];
        Parallel.For(0, seen.Length, i => seen[i] = lightAt(i, 0, 0));
        Parallel.For(0, seen.Length, i => smooth[i] = isEdge(seen, i)
            ? (seen[i] + lightAt(i, -0.375f, -0.125f) + lightAt(i, 0.125f, -0.375f) + lightAt(i, 0.375f, 0.125f) + lightAt(i, -0.125f, 0.375f)) / 5
            : seen[i]);
        return smooth;
    }

    /// <param name="pixel">Its number.</param>
    /// <param name="right">From its middle, in pixels.</param>
    /// <param name="down">Likewise.</param>
    private static GroundLight lightAt(int pixel, float right, float down) => GroundLight.SeenAlong(GroundView.RayThrough(
        (pixel % width + 0.5f + right - width / 2f) / seenHeight, (height / 2f - pixel / width - 0.5f - down) / seenHeight));

    /// <summary>Whether a pixel differs much from the next ones, so that one ray is too few for it.</summary>
    private static bool isEdge(GroundLight[] seen, int pixel)
    {
        const float visible = 0.12f;
        var here = brightnessAt(pixel);
        return differs(pixel - 1) || differs(pixel + 1) || differs(pixel - width) || differs(pixel + width);

        bool differs(int other) => other >= 0 && other < seen.Length && MathF.Abs(brightnessAt(other) - here) > visible * (here + 0.02f);

        float brightnessAt(int i) => Vector3.Dot(seen[i].Night + seen[i].Mine + seen[i].Theirs, Vector3.One);
    }

    /// <summary>It gets darker towards the edges of what windows of 16:9 see, most of all below the hands: so cards and numbers there stand out.</summary>
    /// <returns>How much of its light a pixel keeps.</returns>
    private static float lightLeftAt(int pixel)
    {
        var (x, y) = (pixel % width - width / 2f, pixel / width - (height - seenHeight) / 2f);
        var corners = 0.42f * Soft.Step(826, 1180, new Vector2(x, y - 500).Length());
        return (1 - corners) * (1 - 0.6f * Soft.Step(800, 1080, y)) * (1 - 0.55f * Soft.Step(90, -20, y));
    }

    private static SKColor colorOf(Vector3 light, float left) => new(shadeOf(light.X, left), shadeOf(light.Y, left), shadeOf(light.Z, left));

    /// <summary>Bright light is held back, so that lamps keep their shape.</summary>
    private static byte shadeOf(float light, float left)
    {
        light *= 1.55f;
        light *= (1 + light * 0.12f) / (1 + light * 0.62f);
        light = light <= 0.0031308f ? light * 12.92f : 1.055f * MathF.Pow(light, 1 / 2.4f) - 0.055f;
        return (byte)Math.Clamp(light * left * 255 + 0.5f, 0, 255);
    }
}
