using SkiaSharp;

namespace vantrel.tools.ground;

/// <summary>
/// Paints each board's ground in the light of my turn, of theirs and of victory, as it is at nightfall, and from its corner, by following a ray for
/// each point. That takes seconds on all processors, so players get the finished pictures.
/// </summary>
internal static class GroundPainter
{
    // Windows of all forms are full of it: wide ones see more cloud at the sides, high ones more above and below.
    private const int width = 2600;
    private const int height = 1440;

    /// <summary>How much of the height a window of 16:9 sees, and any that is wider.</summary>
    private const float seenHeight = 1080;

    private static readonly Vector3 embers = new(1.20f, 0.46f, 0.20f);
    private static readonly Vector3 sunlight = new(2.6f, 1.65f, 0.62f);

    public static void Paint(string folder)
    {
        var (match, whole, corner) = (new GroundSight(GroundView.Match, width, height, seenHeight), new GroundSight(
            GroundView.Whole, width, height, seenHeight), new GroundSight(GroundView.Corner, width, height, seenHeight));

        Directory.CreateDirectory(folder);

        foreach (var skin in GroundSkin.All)
        {
            paintMatch(skin, match.In(skin), folder);
            paintWhole(skin, whole.In(skin), folder);

            // The last one: the build looks for it.
            using var picture = paint(corner.In(skin), skin.MyLamps, skin.TheirLamps * 0.35f, isMatch: false);
            write(picture, pathOf(folder, skin, "corner"));
        }
    }

    /// <summary>What is downloaded is found by the names of files alone, so no two of them have the same.</summary>
    private static string pathOf(string folder, GroundSkin skin, string picture) =>
        Path.Combine(folder, skin.Name.Length > 0 ? $"{skin.Name}-{picture}.jpg" : $"{picture}.jpg");

    /// <summary>All of it, and once more for a place among others of its kind.</summary>
    private static void paintWhole(GroundSkin skin, GroundLight[] seen, string folder)
    {
        using var whole = paint(seen, skin.MyLamps, skin.TheirLamps * 0.6f, isMatch: false);
        write(whole, pathOf(folder, skin, "whole"));
        using var small = new SKBitmap(608, 400);
        using (var canvas = new SKCanvas(small))
        using (var image = SKImage.FromBitmap(whole))
        {
            canvas.DrawImage(
                image, SKRect.Create(394, 300, 1210, 796), SKRect.Create(small.Width, small.Height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        write(small, pathOf(folder, skin, "small"));
    }

    private static void paintMatch(GroundSkin skin, GroundLight[] seen, string folder)
    {
        var (mine, theirs) = (skin.MyLamps, skin.TheirLamps);
        save("mine", mine, theirs * 0.17f);
        save("theirs", mine * 0.19f, theirs);
        save("dawn", sunlight, sunlight);
        save("mine-night", embers, theirs * 0.12f);
        save("theirs-night", embers * 0.14f, theirs * 0.85f);
        saveSoft("soft", mine * 0.7f, theirs * 0.6f);
        saveSoft("dawn-soft", sunlight, sunlight);

        void save(string name, Vector3 mine, Vector3 theirs)
        {
            using var bitmap = paint(seen, mine, theirs);
            write(bitmap, pathOf(folder, skin, name));
        }

        void saveSoft(string name, Vector3 mine, Vector3 theirs)
        {
            using var sharp = paint(seen, mine, theirs);
            using var soft = soften(sharp);
            write(soft, pathOf(folder, skin, name));
        }
    }

    private static SKBitmap paint(GroundLight[] seen, Vector3 mine, Vector3 theirs, bool isMatch = true)
    {
        var colors = new SKColor[seen.Length];
        Parallel.For(
            0, seen.Length, i => colors[i] = colorOf((seen[i].Night + seen[i].Mine * mine + seen[i].Theirs * theirs) * 0.5f, isMatch ? lightLeftAt(i) : 1));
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

    /// <summary>It gets darker towards the edges of what windows of 16:9 see, most of all below the hands: so cards and numbers there stand out.</summary>
    /// <returns>How much of its light a pixel keeps.</returns>
    private static float lightLeftAt(int pixel)
    {
        var (x, y) = (pixel % width - width / 2f, pixel / width - (height - seenHeight) / 2f);
        var corners = 0.42f * Soft.Step(826, 1180, new Vector2(x, y - 500).Length());
        return (1 - corners) * (1 - 0.6f * Soft.Step(800, 1080, y)) * (1 - 0.55f * Soft.Step(90, -20, y));
    }

    /// <summary>Shadows are deeper and colours purer than light alone makes them: so the board is no haze behind what stands on it.</summary>
    private static SKColor colorOf(Vector3 light, float left)
    {
        var shade = new Vector3(shadeOf(light.X), shadeOf(light.Y), shadeOf(light.Z));
        var grey = new Vector3(Vector3.Dot(shade, new Vector3(0.3f, 0.59f, 0.11f)));
        shade = Vector3.Clamp(grey + ((shade - grey) * 1.16f), Vector3.Zero, Vector3.One);
        shade = Vector3.Lerp(shade, shade * shade * ((3 * Vector3.One) - (2 * shade)), 0.7f) * left * 255;
        return new SKColor((byte)(shade.X + 0.5f), (byte)(shade.Y + 0.5f), (byte)(shade.Z + 0.5f));
    }

    /// <summary>Bright light is held back, so that lamps keep their shape.</summary>
    private static float shadeOf(float light)
    {
        light *= 1.55f;
        light *= (1 + light * 0.12f) / (1 + light * 0.62f);
        return light <= 0.0031308f ? light * 12.92f : 1.055f * MathF.Pow(light, 1 / 2.4f) - 0.055f;
    }
}
