using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace vrk.engine.text;

/// <summary>One font file, ready to be shaped and drawn. Owns its typeface.</summary>
internal sealed class FontFace : IDisposable
{
    private readonly Blob data;
    private readonly Face face;

    public FontFace(SKTypeface typeface, bool embolden = false)
    {
        Typeface = typeface;
        Embolden = embolden;

        // The data lies in the stream's own memory and disposes it when it is done.
        data = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        face = new Face(data, index);
        Shaping = new Font(face);
        Shaping.SetFunctionsOpenType();
        UnitsPerEm = face.UnitsPerEm;
        Shaping.SetScale(UnitsPerEm, UnitsPerEm);
    }

    public SKTypeface Typeface { get; }

    /// <summary>Thickens the outlines, where a bold face is wanted and the system has none.</summary>
    public bool Embolden { get; }

    /// <summary>Measures in units of the font, so that one result serves every size.</summary>
    public Font Shaping { get; }

    public int UnitsPerEm { get; }

    public bool Contains(int codepoint) => Shaping.TryGetNominalGlyph(codepoint, out _);

    public void Dispose()
    {
        Shaping.Dispose();
        face.Dispose();
        data.Dispose();
        Typeface.Dispose();
    }
}
