using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>A small picture made of shapes, by name, in the piece's tint.</summary>
public sealed class Icon : Visual
{
    private string symbol = "";

    [Authored("name")]
    public string Symbol
    {
        get => symbol;
        set => Change(ref symbol, value);
    }

    protected internal override void Paint(Painter painter, Vector2 size) =>
        Paint(painter, symbol, new SKRect(0, 0, size.X, size.Y), Tint);

    internal static void Paint(Painter painter, string name, SKRect bounds, Color tint)
    {
    }
}
