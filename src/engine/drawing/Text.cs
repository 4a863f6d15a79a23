using SkiaSharp;
using vrk.engine.art;
using vrk.engine.text;

namespace vrk.engine.drawing;

/// <summary>A text set into the object's rectangle. On the screen it never gets smaller than can be read.</summary>
public sealed class Text : Visual
{
    /// <summary>The smallest size on the screen, in pixels.</summary>
    private const float readable = 12;

    /// <summary>Fonts and shaped words are shared by all texts of the process.</summary>
    private static readonly TextEngine setter = new();

    private string value = "";
    private TextStyle style = TextStyle.Default;
    private TextLayout? layout;
    private Vector2 layoutBox;
    private float layoutSize;

    [Authored]
    public string Value
    {
        get => value;
        set
        {
            if (Change(ref this.value, value))
            {
                forget();
            }
        }
    }

    [Authored("size")]
    public float FontSize
    {
        get => style.Size;
        set => restyle(style with { Size = value });
    }

    /// <summary>The size down to which the text may shrink to fit. 0 keeps the wanted size.</summary>
    [Authored("minSize")]
    public float MinSize
    {
        get => style.MinSize;
        set => restyle(style with { MinSize = value });
    }

    /// <summary>400 is regular, 700 bold.</summary>
    [Authored("weight")]
    public int Weight
    {
        get => style.Weight;
        set => restyle(style with { Weight = value });
    }

    [Authored("italic")]
    public bool Italic
    {
        get => style.Italic;
        set => restyle(style with { Italic = value });
    }

    [Authored("align")]
    public TextAlign Align
    {
        get => style.Align;
        set => restyle(style with { Align = value });
    }

    [Authored("vertical")]
    public TextVerticalAlign VerticalAlign
    {
        get => style.VerticalAlign;
        set => restyle(style with { VerticalAlign = value });
    }

    [Authored("lineSpacing")]
    public float LineSpacing
    {
        get => style.LineSpacing;
        set => restyle(style with { LineSpacing = value });
    }

    [Authored("wrap")]
    public bool Wrap
    {
        get => style.Wrap;
        set => restyle(style with { Wrap = value });
    }

    /// <summary>0 sets no limit.</summary>
    [Authored("maxLines")]
    public int MaxLines
    {
        get => style.MaxLines;
        set => restyle(style with { MaxLines = value });
    }

    [Authored("ellipsis")]
    public bool Ellipsis
    {
        get => style.Ellipsis;
        set => restyle(style with { Ellipsis = value });
    }

    /// <summary>Off for players' own texts, which are shown as they were typed.</summary>
    [Authored("markup")]
    public bool Markup
    {
        get => style.Markup;
        set => restyle(style with { Markup = value });
    }

    /// <summary>The space that the text would take without a limit to its height.</summary>
    public Vector2 MeasureFor(float width)
    {
        var size = setter.Measure(value, style, width);
        return new Vector2(size.Width, size.Height);
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (value.Length == 0)
        {
            return;
        }

        var set = layoutFor(size, MathF.Max(style.Size, painter.KeepsReadable ? readable / painter.PixelsPerUnit : 0));
        set.Draw(painter.Canvas, 0, 0, painter.Fill(Tint));

        foreach (var picture in set.Pictures)
        {
            Icons.Get(picture.Name).Draw(painter.Canvas, picture.Bounds, painter.Fill(Tint));
        }
    }

    internal override void Switched(bool on)
    {
        base.Switched(on);

        if (!on)
        {
            forget();
        }
    }

    private TextLayout layoutFor(Vector2 box, float size)
    {
        if (layout is null || layoutBox != box || layoutSize != size)
        {
            forget();
            (layoutBox, layoutSize) = (box, size);
            layout = setter.Layout(value, style with { Size = size }, new SKSize(box.X, box.Y));
        }

        return layout;
    }

    private void restyle(TextStyle wanted)
    {
        if (Change(ref style, wanted))
        {
            forget();
        }
    }

    private void forget()
    {
        layout?.Dispose();
        layout = null;
    }
}
