namespace vrk.engine.text;

/// <summary>How a text is set. Lengths are in the units of the canvas that it is drawn on.</summary>
public readonly record struct TextStyle()
{
    public static TextStyle Default { get; } = new();

    /// <summary>The wanted height of the letters' square. Text that doesn't fit is set smaller, down to <see cref="MinSize"/>.</summary>
    public float Size { get; init; } = 20;

    /// <summary>The smallest size that a text may shrink to; 0 keeps <see cref="Size"/>.</summary>
    public float MinSize { get; init; }

    /// <summary>400 is regular, 500 medium, 600 semi-bold, 700 bold.</summary>
    public int Weight { get; init; } = 400;

    public bool Italic { get; init; }

    public TextAlign Align { get; init; }

    public TextVerticalAlign VerticalAlign { get; init; }

    /// <summary>1 is the font's own distance from line to line.</summary>
    public float LineSpacing { get; init; } = 1;

    /// <summary>Without it only line breaks in the text begin a new line.</summary>
    public bool Wrap { get; init; } = true;

    /// <summary>Lines beyond this number are left out; 0 sets no limit.</summary>
    public int MaxLines { get; init; }

    /// <summary>Cuts what doesn't fit the box and ends it with "…".</summary>
    public bool Ellipsis { get; init; }

    /// <summary>Off for what players write: then every character shows as it stands.</summary>
    public bool Markup { get; init; } = true;
}
