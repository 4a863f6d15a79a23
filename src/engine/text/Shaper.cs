using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace vrk.engine.text;

/// <summary>
/// Turns words into glyphs and remembers them. Serves any thread: known words without a lock, new ones one at a time.
/// </summary>
internal sealed class Shaper : IDisposable
{
    private const int cachedWords = 4096;

    // Longer ones are no words; they would fill the memory without ever being asked for again.
    private const int longestCachedWord = 48;

    private readonly Lock gate = new();
    private readonly FontLibrary fonts = new();
    private readonly Buffer buffer = new();
    private readonly Language language = new("en");
    private readonly WordCache[] caches = new WordCache[FontLibrary.WeightCount];
    private readonly List<ShapedGlyph> glyphs = [];
    private readonly List<FontFace> faces = [];

    public Shaper()
    {
        for (var i = 0; i < caches.Length; i++)
        {
            caches[i] = new WordCache(cachedWords);
        }
    }

    /// <param name="characters">No line breaks; white space and letters not mixed.</param>
    /// <param name="weight">A number from <see cref="FontLibrary.NearestWeight"/>.</param>
    public ShapedWord Shape(ReadOnlySpan<char> characters, int weight)
    {
        var cache = caches[weight];

        if (cache.TryGet(characters, out var word))
        {
            return word;
        }

        int[] missing;

        lock (gate)
        {
            word = shape(characters, weight);
            missing = fonts.TakeMissing();
        }

        // Outside the lock: whoever listens to the log may want to show it.
        foreach (var codepoint in missing)
        {
            // Of all the languages of the game only this one has letters that the shipped font lacks.
            var remedy = codepoint is >= 0x4E00 and <= 0x9FFF ? " Droid Sans Fallback has it: install that font for Chinese." : "";
            Log.Warning($"No font has the character U+{codepoint:X4}; a box stands in for it.{remedy}");
        }

        if (characters.Length <= longestCachedWord)
        {
            cache.Add(characters, word);
        }

        return word;
    }

    public void Dispose()
    {
        buffer.Dispose();
        language.Dispose();
        fonts.Dispose();
    }

    private ShapedWord shape(ReadOnlySpan<char> characters, int weight)
    {
        glyphs.Clear();
        faces.Clear();

        // The font's own blank is not exactly as wide as the picture that will stand on it.
        if (characters is [Characters.Picture])
        {
            return new ShapedWord([new ShapedGlyph(blank(weight), 0, 0, 1, 0, 0)], [fonts.Face(weight)], 1, false, true);
        }

        var width = 0f;
        var rightToLeft = false;
        var start = 0;

        while (start < characters.Length)
        {
            var end = runOfOneFace(characters, start, weight, out var face);
            fill(characters, start, end);
            buffer.GuessSegmentProperties();
            rightToLeft |= buffer.Direction == Direction.RightToLeft;
            face.Shaping.Shape(buffer);
            width += take(face);
            start = end;
        }

        return new ShapedWord([.. glyphs], [.. faces], width, rightToLeft, !hasLetters(characters));
    }

    private static bool hasLetters(ReadOnlySpan<char> characters)
    {
        foreach (var c in characters)
        {
            if (char.IsLetter(c))
            {
                return true;
            }
        }

        return false;
    }

    private ushort blank(int weight) =>
        fonts.Face(weight).Shaping.TryGetNominalGlyph(' ', out var glyph) ? (ushort)glyph : (ushort)0;

    private int runOfOneFace(ReadOnlySpan<char> characters, int start, int weight, out FontFace face)
    {
        face = fonts.Face(weight);
        var position = start;

        while (position < characters.Length)
        {
            Rune.DecodeFromUtf16(characters[position..], out var rune, out var length);

            // Marks and joiners go with the character that they change.
            if (!Characters.Extends(rune) && !Characters.IsInvisible(rune))
            {
                var own = fonts.FaceFor(rune, weight);

                if (position == start)
                {
                    face = own;
                }
                else if (own != face)
                {
                    return position;
                }
            }

            position += length;
        }

        return position;
    }

    private void fill(ReadOnlySpan<char> characters, int start, int end)
    {
        buffer.ClearContents();
        buffer.ContentType = ContentType.Unicode;
        buffer.Language = language;

        while (start < end)
        {
            Rune.DecodeFromUtf16(characters[start..], out var rune, out var length);
            buffer.Add(Characters.Shown(rune).Value, start);
            start += length;
        }
    }

    private float take(FontFace face)
    {
        var faceIndex = faces.IndexOf(face);

        if (faceIndex < 0)
        {
            faceIndex = faces.Count;
            faces.Add(face);
        }

        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var scale = 1f / face.UnitsPerEm;
        var width = 0f;

        for (var i = 0; i < infos.Length; i++)
        {
            var advance = positions[i].XAdvance * scale;
            width += advance;
            glyphs.Add(new ShapedGlyph(
                (ushort)infos[i].Codepoint,
                (ushort)faceIndex,
                (int)infos[i].Cluster,
                advance,
                positions[i].XOffset * scale,
                -positions[i].YOffset * scale));
        }

        return width;
    }
}
