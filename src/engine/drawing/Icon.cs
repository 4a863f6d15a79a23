using SkiaSharp;
using vrk.engine.art;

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

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (symbol.Length > 0)
        {
            Icons.Get(symbol).Draw(painter.Canvas, new SKRect(0, 0, size.X, size.Y), painter.Fill(ShownTint));
        }
    }
}
