using SkiaSharp;

namespace vrk.testing;

/// <summary>
/// Compares what was drawn with a picture kept beside the tests, in <c>tests/engine/pictures</c>. Edges may move by a
/// fraction of a pixel. When a comparison fails, the new picture and the difference are saved under <c>artifacts/pictures</c>;
/// with the environment variable <c>WRITE_PICTURES=1</c> the new picture becomes the reference instead.
/// </summary>
public static class ImageCheck
{
    // A pixel may differ this much from all pixels around it in the reference.
    private const int tolerance = 12;

    // One pixel in this many may be beyond that.
    private const int mostOutliers = 20_000;

    public static void Matches(string name, SKImage image)
    {
        var reference = Path.Combine(Repository.Root, "tests", "engine", "pictures", name + ".png");

        if (Environment.GetEnvironmentVariable("WRITE_PICTURES") == "1")
        {
            save(image, reference);

            return;
        }

        if (!File.Exists(reference))
        {
            throw new ImageMismatchException($"There is no picture {reference} yet: run once with WRITE_PICTURES=1 and look at it.");
        }

        using var expected = SKImage.FromEncodedData(reference);
        AreAlike(name, expected, image);
    }

    /// <summary>Compares two pictures in the same way.</summary>
    /// <param name="name">Of the saved files.</param>
    /// <param name="wanted">The reference.</param>
    /// <param name="image">The picture to judge.</param>
    /// <param name="outliers">One pixel in this many may differ: more where edges are drawn in other ways.</param>
    public static void AreAlike(string name, SKImage wanted, SKImage image, int outliers = mostOutliers)
    {
        using var expected = SKBitmap.FromImage(wanted);
        using var actual = SKBitmap.FromImage(image);

        if (expected.Width != actual.Width || expected.Height != actual.Height)
        {
            throw new ImageMismatchException(
                $"{name} is {actual.Width}×{actual.Height} and was {expected.Width}×{expected.Height}.");
        }

        using var difference = new SKBitmap(actual.Width, actual.Height);
        var wrong = compare(expected.Pixels, actual.Pixels, actual.Width, actual.Height, difference);

        if (wrong > actual.Width * actual.Height / outliers)
        {
            var folder = Path.Combine(Repository.Root, "artifacts", "pictures");
            save(image, Path.Combine(folder, name + ".png"));
            using var marked = SKImage.FromBitmap(difference);
            save(marked, Path.Combine(folder, name + ".difference.png"));

            throw new ImageMismatchException($"{name} differs in {wrong} pixels; see {folder}.");
        }
    }

    private static int compare(SKColor[] expected, SKColor[] actual, int width, int height, SKBitmap difference)
    {
        var wrong = 0;
        var marks = new SKColor[actual.Length];

        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var index = y * width + x;
                var same = isNear(expected, actual[index], x, y, width, height);
                wrong += same ? 0 : 1;
                marks[index] = same ? new SKColor(0, 0, 0) : new SKColor(255, 60, 60);
            }
        }

        difference.Pixels = marks;

        return wrong;
    }

    private static bool isNear(SKColor[] expected, SKColor actual, int x, int y, int width, int height)
    {
        for (var part = 0; part < 4; part++)
        {
            var low = 255;
            var high = 0;

            for (var j = Math.Max(0, y - 1); j <= Math.Min(height - 1, y + 1); j++)
            {
                for (var i = Math.Max(0, x - 1); i <= Math.Min(width - 1, x + 1); i++)
                {
                    var value = partOf(expected[j * width + i], part);
                    low = Math.Min(low, value);
                    high = Math.Max(high, value);
                }
            }

            if (partOf(actual, part) < low - tolerance || partOf(actual, part) > high + tolerance)
            {
                return false;
            }
        }

        return true;
    }

    private static int partOf(SKColor color, int part) => (int)((uint)color >> (part * 8)) & 0xFF;

    private static void save(SKImage image, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }
}
