using SkiaSharp;
using vrk.engine.art;
using vrk.engine.text;
using vrk.engine.ui;

namespace vrk.engine.drawing;

/// <summary>A text set into the object's rectangle. On the screen it never gets smaller than can be read.</summary>
public sealed class Text : Visual, IMeasured
{
    /// <summary>The smallest size on the screen, in pixels.</summary>
    private const float readable = 12;

    /// <summary>The smallest one, in pixels, of words that would leave their place otherwise.</summary>
    private const float legible = 9;

    /// <summary>How narrow letters may get before words end in dots.</summary>
    private const float narrowest = 0.85f;

    /// <summary>Fonts and shaped words are shared by all texts of the process.</summary>
    private static readonly TextEngine setter = new();

    private string value = "";
    private string key = "";
    private TextStyle style = TextStyle.Default;
    private TextLayout? layout;
    private (Vector2 Box, float Least, bool HasToFit) laidFor;
    private float narrowness = 1;
    private float lift;
    private float rim;
    private Vector2? shift;
    private float? wantedWidth;
    private Vector2 hiddenOn;
    private (float Width, float Height)? wantedHeight;

    /// <summary>
    /// Draws a first text that nobody sees, on another thread and before there is a game: it then shows its first pictures in a fraction of
    /// the time, since the fonts and all that draws are loaded.
    /// </summary>
    public static void LoadFonts() => Background.Run(static () =>
    {
        using var surface = new StripSurface(new SKImageInfo(1, 1));
        using var paint = new SKPaint();
        var canvas = surface.Begin();

        foreach (var weight in FontLibrary.Weights)
        {
            using var text = setter.Layout("A", TextStyle.Default with { Weight = weight });
            text.Draw(canvas, 0, 0, paint);
        }

        surface.End();
    });

    /// <summary>What stands there. Setting it takes the text's key away.</summary>
    [Authored]
    public string Value
    {
        get => value;
        set
        {
            Key = "";
            Say(value);
        }
    }

    /// <summary>
    /// Under which key the game finds what to say. The text changes with the player's language. Words that are no key are
    /// shown as they are.
    /// </summary>
    [Authored]
    public string Key
    {
        get => key;
        set
        {
            if (key == value)
            {
                return;
            }

            if (ActiveAndEnabled)
            {
                follow(false);
            }

            key = value;

            if (!ActiveAndEnabled || !follow(true))
            {
                Say(key);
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
    [Authored]
    public float MinSize
    {
        get => style.MinSize;
        set => restyle(style with { MinSize = value });
    }

    /// <summary>400 is regular, 700 bold.</summary>
    [Authored]
    public int Weight
    {
        get => style.Weight;
        set => restyle(style with { Weight = value });
    }

    [Authored]
    public bool Italic
    {
        get => style.Italic;
        set => restyle(style with { Italic = value });
    }

    [Authored]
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

    [Authored]
    public float LineSpacing
    {
        get => style.LineSpacing;
        set => restyle(style with { LineSpacing = value });
    }

    [Authored]
    public bool Wrap
    {
        get => style.Wrap;
        set => restyle(style with { Wrap = value });
    }

    /// <summary>0 sets no limit.</summary>
    [Authored]
    public int MaxLines
    {
        get => style.MaxLines;
        set => restyle(style with { MaxLines = value });
    }

    [Authored]
    public bool Ellipsis
    {
        get => style.Ellipsis;
        set => restyle(style with { Ellipsis = value });
    }

    /// <summary>Off for players' own texts, which are shown as they were typed.</summary>
    [Authored]
    public bool Markup
    {
        get => style.Markup;
        set => restyle(style with { Markup = value });
    }

    /// <summary>How far a dark rim reaches around the letters, for those that stand on what is as light as they are.</summary>
    [Authored]
    public float Rim
    {
        get => rim;
        set => Change(ref rim, value);
    }

    /// <summary>Shows what somebody has written: as it is, whatever marks are in it, and with dots at the end if there is no room for all.</summary>
    public void Quote(string words) => (Value, Ellipsis) = (vrk.engine.text.Markup.Escape(words), true);

    /// <summary>As wide as its longest line, and as high as its lines when they break at the object's width.</summary>
    public LayoutNeed Measure(LayoutAxis axis)
    {
        if (axis == LayoutAxis.Horizontal)
        {
            wantedWidth ??= measure(float.PositiveInfinity).X;
            return LayoutNeed.None with { Preferred = wantedWidth.Value };
        }

        var width = Area.Width;

        if (wantedHeight is not { } known || known.Width != width)
        {
            wantedHeight = known = (width, measure(width).Y);
        }

        return LayoutNeed.None with { Preferred = known.Height };
    }

    /// <summary>How much of their width the letters keep, which become narrower before words are cut.</summary>
    public float Narrowness => narrowness;

    /// <summary>How far an input field has moved the text to keep its caret in sight. What leaves the object is cut off.</summary>
    internal Vector2? Shift
    {
        get => shift;
        set => Change(ref shift, value);
    }

    /// <summary>Where the letters stand, from the upper left corner, unless they are drawn narrower. The text keeps it until it changes.</summary>
    public TextLayout Lay() => layoutFor(Area.Size, leastOnScreen());

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (value.Length == 0)
        {
            return;
        }

        if (shift is { } moved)
        {
            painter.Canvas.Save();
            painter.Canvas.ClipRect(new SKRect(0, 0, size.X, size.Y));
            painter.Canvas.Translate(moved.X, moved.Y);
        }

        // Things that shrink as a whole have no room for more than they were made with.
        var set = layoutFor(size, painter.KeepsReadable ? readable / painter.PixelsPerUnit : 0, hasToFit: painter.IsInStill);

        if (narrowness < 1 || lift > 0)
        {
            painter.Canvas.Save();
            painter.Canvas.Translate(0, -lift);
            painter.Canvas.Scale(narrowness, 1);
        }

        if (rim > 0)
        {
            var line = painter.Stroke(new Color(0, 0, 0, 0.7f), rim * 2);
            line.StrokeJoin = SKStrokeJoin.Round;
            set.Draw(painter.Canvas, 0, 0, line);
        }

        set.Draw(painter.Canvas, 0, 0, painter.Fill(ShownTint));

        foreach (var picture in set.Pictures)
        {
            Icons.Get(picture.Name).Draw(painter.Canvas, picture.Bounds, painter.Fill(ShownTint));
        }

        if (narrowness < 1 || lift > 0)
        {
            painter.Canvas.Restore();
        }

        if (shift is not null)
        {
            painter.Canvas.Restore();
        }
    }

    /// <summary>Shows something else without regard to the key.</summary>
    internal void Say(string words)
    {
        if (Change(ref value, words))
        {
            Reset();
        }
    }

    /// <summary>It says something else or looks different, so it may take another space.</summary>
    internal void Reset()
    {
        forget();
        wantedWidth = null;
        wantedHeight = null;
        Layout.Tell(this);
    }

    internal override void Switched(bool on)
    {
        base.Switched(on);
        follow(on);

        // While it is hidden nobody tells it of another screen, on which other sizes can be read.
        if (!on)
        {
            hiddenOn = Object.Game.Drawing.ScreenSize;
            forget();
        }
        else if (hiddenOn != Object.Game.Drawing.ScreenSize)
        {
            (wantedWidth, wantedHeight) = (null, null);
        }

        Layout.Tell(this);
    }

    /// <summary>Has the text change with the language or not, if it has a key.</summary>
    private bool follow(bool on)
    {
        if (key.Length > 0)
        {
            Object.Game.Drawing.Texts.Switch(this, on);
        }

        return key.Length > 0;
    }

    /// <param name="box">Where it has to stand.</param>
    /// <param name="least">The smallest size that can be read.</param>
    /// <param name="hasToFit">Whether it is rather too small than ends in dots.</param>
    private TextLayout layoutFor(Vector2 box, float least, bool hasToFit = false)
    {
        // Where nothing would get too small, the text needn't be set anew while it grows or shrinks on the screen.
        least = least > (style.MinSize > 0 ? style.MinSize : style.Size) ? least : 0;

        if (layout is null || laidFor != (box, least, hasToFit))
        {
            forget();
            laidFor = (box, least, hasToFit);
            var (room, enlarged) = (new SKSize(box.X, box.Y), atLeast(least));
            layout = setter.Layout(value, enlarged, room);

            // The air above and below a single line may leave its place.
            var isHigh = layout.Lines.Length > 1 || (style.Wrap && layout.IsCut);
            var place = hasToFit || isHigh ? room : room with { Height = float.PositiveInfinity };

            if (enlarged != style && box.X > 0 && !fits(layout, place))
            {
                // In a small window there is less room than the text was written for.
                var smallest = style.MinSize > 0 ? style.MinSize : style.Size;
                replace(enlarged with { MinSize = hasToFit ? smallest : MathF.Max(smallest, least * legible / readable) }, place);

                if (!hasToFit)
                {
                    // Half a line too much is better than a line less. In fields the caret stands between letters as wide as they were made.
                    var spare = isHigh ? layout.FontSize / 2 : 0;
                    narrowness = fits(layout, place) || shift is not null ? 1 : narrowest;
                    var widened = new SKSize(room.Width / narrowness, room.Height + spare);

                    // What is too much leaves the place where the text isn't held: below, above, or both.
                    lift = style.VerticalAlign switch { TextVerticalAlign.Bottom => spare, TextVerticalAlign.Middle => spare / 2, _ => 0 };
                    replace(enlarged with { Size = layout.FontSize, MinSize = 0, Ellipsis = true }, widened);
                }
            }
        }

        return layout;

        void replace(TextStyle by, SKSize within)
        {
            layout!.Dispose();
            layout = setter.Layout(value, by, within);
        }
    }

    private static bool fits(TextLayout set, SKSize room) =>
        set.Bounds.Width <= room.Width && set.Bounds.Height <= room.Height && !set.IsBroken && !set.IsCut;

    private void restyle(TextStyle wanted)
    {
        if (Change(ref style, wanted))
        {
            Reset();
        }
    }

    /// <summary>The style with no size below the least, not even where the text shrinks to fit.</summary>
    private TextStyle atLeast(float size) =>
        style with { Size = MathF.Max(style.Size, size), MinSize = style.MinSize > 0 ? MathF.Max(style.MinSize, size) : 0 };

    private float leastOnScreen()
    {
        if (Object.GetComponentInParents<Canvas>() is not { Space: CanvasSpace.Screen } canvas)
        {
            return 0;
        }

        var scale = canvas.Scale;

        // What is drawn as one picture shrinks as a whole, whatever it says.
        if (!Object.GetComponentInParents<Still>().Exists())
        {
            for (var place = Transform; place != canvas.Transform; place = place.Parent!)
            {
                scale *= place.LocalScale.X;
            }
        }

        // What is about to grow out of nothing takes no more room for it.
        return readable / (scale > 0 ? scale : canvas.Scale);
    }

    private Vector2 measure(float width)
    {
        var taken = setter.Measure(value, atLeast(leastOnScreen()), width);

        // Whole units, so that no rounding breaks a line that just fits.
        return new Vector2(MathF.Ceiling(taken.Width), MathF.Ceiling(taken.Height));
    }

    private void forget()
    {
        layout?.Dispose();
        layout = null;
        narrowness = 1;
        lift = 0;
    }
}
