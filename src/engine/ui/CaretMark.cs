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

    /// <summary>Of the caret and the line. What is selected lies under a thin layer of it.</summary>
    public Color Color { get; set; }

    public override float Bleed => line;

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        painter.Canvas.Save();
        painter.Canvas.ClipRect(new SKRect(-line, 0, size.X + line, size.Y));

        foreach (var rect in Selected)
        {
            painter.Canvas.DrawRect(rect, painter.Fill(Color with { A = Color.A * 0.3f }));
        }

        foreach (var rect in Composed)
        {
            painter.Canvas.DrawRect(rect with { Top = rect.Bottom - line }, painter.Fill(Color));
        }

        if (Caret is { } caret)
        {
            painter.Canvas.DrawRect(caret with { Right = caret.Left + line }, painter.Fill(Color));
        }

        painter.Canvas.Restore();
    }
}
