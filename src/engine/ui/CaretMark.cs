using SkiaSharp;
using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>Draws the caret of an input field, what is selected, and a line under what an input method is working on.</summary>
internal sealed class CaretMark : Visual
{
    private const float line = 2;

    /// <summary>In units from the upper left corner, as the text stands.</summary>
    public List<SKRect> Selected { get; } = [];

    public List<SKRect> Composed { get; } = [];

    public SKRect? Caret { get; set; }

    public Color CaretColor { get; set; }

    public Color SelectionColor { get; set; }

    public override float Bleed => line;

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        painter.Canvas.Save();
        painter.Canvas.ClipRect(new SKRect(-line, 0, size.X + line, size.Y));

        foreach (var rect in Selected)
        {
            painter.Canvas.DrawRect(rect, painter.Fill(SelectionColor));
        }

        foreach (var rect in Composed)
        {
            painter.Canvas.DrawRect(rect with { Top = rect.Bottom - line }, painter.Fill(CaretColor));
        }

        if (Caret is { } caret)
        {
            painter.Canvas.DrawRect(caret with { Right = caret.Left + line }, painter.Fill(CaretColor));
        }

        painter.Canvas.Restore();
    }
}
