using System.Text;
using SkiaSharp;

namespace vrk.engine.text;

/// <summary>
/// The shipped font in its weights, and the system's fonts for the characters that it lacks.
/// Not thread-safe: its owner guards it.
/// </summary>
internal sealed class FontLibrary : IDisposable
{
    private const int maxFallbacks = 4096;

    // Without a Chinese font every text would add more of them to the log.
    private const int maxReports = 50;

    private static readonly (int Weight, string Name)[] shipped =
        [(400, "Regular"), (500, "Medium"), (600, "SemiBold"), (700, "Bold")];

    // Han characters look different from country to country; the game speaks Chinese.
    private static readonly string[] languages = ["zh-Hans"];

    private readonly FontFace?[] faces = new FontFace?[shipped.Length];
    private readonly Dictionary<(nint Typeface, bool Embolden), FontFace> systemFaces = [];
    private readonly Dictionary<(int Codepoint, bool Bold), FontFace?> fallbacks = [];

    /// <summary>The system's face for the last character that it was asked for, by whether it was to be bold.</summary>
    private readonly Dictionary<bool, FontFace> latest = [];

    private readonly HashSet<int> known = [];
    private readonly List<int> unreported = [];

    public static int WeightCount => shipped.Length;

    public static IEnumerable<int> Weights => shipped.Select(static face => face.Weight);

    /// <summary>The number of the shipped weight that comes nearest.</summary>
    public static int NearestWeight(int weight)
    {
        var nearest = 0;

        for (var i = 1; i < shipped.Length; i++)
        {
            if (Math.Abs(shipped[i].Weight - weight) < Math.Abs(shipped[nearest].Weight - weight))
            {
                nearest = i;
            }
        }

        return nearest;
    }

    /// <summary>A face of the shipped font, by the number of its weight.</summary>
    public FontFace Face(int weight) => faces[weight] ??= load(shipped[weight].Name);

    /// <summary>The face to draw a character with. What no font has is drawn by the shipped one, as a box.</summary>
    public FontFace FaceFor(Rune rune, int weight)
    {
        var face = Face(weight);

        if (face.Contains(rune.Value))
        {
            return face;
        }

        var bold = shipped[weight].Weight >= 600;

        if (!fallbacks.TryGetValue((rune.Value, bold), out var fallback))
        {
            if (fallbacks.Count >= maxFallbacks)
            {
                fallbacks.Clear();
            }

            fallback = findInSystem(rune.Value, bold);
            fallbacks.Add((rune.Value, bold), fallback);
        }

        if (fallback is null && known.Count < maxReports && known.Add(rune.Value))
        {
            unreported.Add(rune.Value);
        }

        return fallback ?? face;
    }

    /// <summary>The characters that were found missing since the last call, each told only once.</summary>
    public int[] TakeMissing()
    {
        int[] missing = [.. unreported];
        unreported.Clear();

        return missing;
    }

    public void Dispose()
    {
        foreach (var face in faces)
        {
            face?.Dispose();
        }

        foreach (var face in systemFaces.Values)
        {
            face.Dispose();
        }
    }

    private static FontFace load(string name)
    {
        using var stream = typeof(FontLibrary).Assembly.GetManifestResourceStream($"fonts/Inter-{name}.ttf")
            ?? throw new InvalidOperationException($"The program was built without its font Inter {name}.");

        return new FontFace(SKTypeface.FromStream(stream));
    }

    private FontFace? findInSystem(int codepoint, bool bold)
    {
        // The system takes milliseconds to answer, and the characters of one script come together.
        if (latest.TryGetValue(bold, out var last) && last.Contains(codepoint))
        {
            return last;
        }

        var style = bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        var typeface = SKFontManager.Default.MatchCharacter(null, style, languages, codepoint);

        if (typeface is null)
        {
            return null;
        }

        var key = (typeface.Handle, bold && typeface.FontWeight < 600);

        if (!systemFaces.TryGetValue(key, out var face))
        {
            face = new FontFace(typeface, key.Item2);
            systemFaces.Add(key, face);
        }

        // The system may answer with its nearest font although that lacks the character.
        return face.Contains(codepoint) ? latest[bold] = face : null;
    }
}
