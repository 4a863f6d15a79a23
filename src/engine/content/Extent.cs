namespace vrk.engine.content;

/// <summary>
/// How a rectangle lies in its parent's in one direction, from low (left, bottom) to high (right, top). What a file did
/// not say is null, so that a template's place can be completed where it is used.
/// </summary>
internal readonly record struct Extent
{
    /// <summary>The point of the parent from which the same point of the rectangle keeps its distance.</summary>
    public float? Anchor { get; init; }

    /// <summary>That distance, towards high.</summary>
    public Length? At { get; init; }

    /// <summary>Without one the rectangle reaches to the parent's ends.</summary>
    public Length? Size { get; init; }

    /// <summary>The file says itself that there is no size, whatever the template gave.</summary>
    public bool Fills { get; init; }

    public float? Pivot { get; init; }

    public float? LowMargin { get; init; }

    public float? HighMargin { get; init; }

    /// <summary>What this says, completed with what the template says.</summary>
    public Extent Over(in Extent template) => new()
    {
        Anchor = Anchor ?? (Fills ? null : template.Anchor),
        At = At ?? (Anchor is not null || Fills ? null : template.At),
        Size = Fills ? null : Size ?? template.Size,
        Pivot = Pivot ?? template.Pivot,
        LowMargin = LowMargin ?? template.LowMargin,
        HighMargin = HighMargin ?? template.HighMargin,
    };

    /// <summary>The anchors, as parts of the parent's length, and the distances of the two ends from them.</summary>
    public (float LowAnchor, float HighAnchor, float Low, float High, float Pivot) Solve()
    {
        var anchor = Anchor ?? 0.5f;
        var at = At.GetValueOrDefault();
        var pivot = Pivot ?? anchor;

        if (Size is { } size)
        {
            var margin = anchor == 0 ? LowMargin ?? 0 : anchor == 1 ? -(HighMargin ?? 0) : 0;
            var lowAnchor = anchor + at.Share - (anchor * size.Share);
            var low = at.Units + margin - (anchor * size.Units);
            return (lowAnchor, lowAnchor + size.Share, low, low + size.Units, pivot);
        }

        // The end at the anchor moves, the far one stays; without an anchor both do.
        var (lowMoves, highMoves) = (anchor < 1 ? 1 : 0, anchor > 0 ? 1 : 0);
        return (
            lowMoves * at.Share,
            1 + (highMoves * at.Share),
            (LowMargin ?? 0) + (lowMoves * at.Units),
            -(HighMargin ?? 0) + (highMoves * at.Units),
            pivot);
    }
}
