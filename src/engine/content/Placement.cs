/*
 * Gathers the canvas attributes of an object as one Extent for each direction and hands the result
 * to a RectTransform. Read splits a value into words and lets a reader for its kind make a changed
 * copy; a wrong value leaves the placement as it was. Over fills gaps from a template, and Apply
 * solves both directions at the end.
 */
namespace vrk.engine.content;

/// <summary>The place of an object on a canvas, as files write it: with y downwards, and corners where others count from pivots.</summary>
internal readonly record struct Placement(Extent Across, Extent Up)
{
    /// <summary>
    /// Each direction is completed by itself: an own width leaves the template's height in force.
    /// </summary>
    public Placement Over(in Placement template) => new(Across.Over(template.Across), Up.Over(template.Up));

    public void Apply(RectTransform rect)
    {
        var across = Across.Solve();
        var up = Up.Solve();
        var pivot = new Vector2(across.Pivot, up.Pivot);
        var low = new Vector2(across.Low, up.Low);
        // Low and high are distances from the two anchors, so this is not always the full size.
        // With anchors 0 and 1 and margins of 10, low is 10 and high -10; size is -20 and, with
        // pivot 0.5, the position 10 - 10 = 0.
        var size = new Vector2(across.High, up.High) - low;

        rect.Place(
            new Vector2(across.LowAnchor, up.LowAnchor),
            new Vector2(across.HighAnchor, up.HighAnchor),
            pivot,
            size,
            low + (size * pivot));
    }

    /// <summary>Adds what an attribute says.</summary>
    /// <returns>Null, or what is wrong with its value.</returns>
    public string? Read(string name, string value, out Placement placement)
    {
        placement = this;
        // One range more than the four words of a margin, so that surplus words still show as a
        // wrong count; the last range then holds all the rest.
        Span<Range> ranges = stackalloc Range[5];
        var parts = ranges[..value.AsSpan().Split(ranges, ' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)];

        return name switch
        {
            "anchor" => readAnchor(value, parts, ref placement),
            "pivot" => readPivot(value, parts, ref placement),
            "margin" => readMargin(value, parts, ref placement),
            _ => readLengths(name, value, parts, ref placement),
        };
    }

    private static string? readAnchor(string value, ReadOnlySpan<Range> parts, ref Placement placement)
    {
        if (!readPoint(value, parts, out var across, out var up, out var fills))
        {
            return $"\"{value}\" is no anchor: write left or right, top or bottom, center, fill, or one for each direction.";
        }

        // "left fill" gives Across the anchor 0 and fills only Up. A direction not named at all
        // gets null, which a template may complete.
        placement = new Placement(
            placement.Across with { Anchor = across, Fills = fills && across is null },
            placement.Up with { Anchor = up, Fills = fills && up is null });
        return null;
    }

    private static string? readPivot(string value, ReadOnlySpan<Range> parts, ref Placement placement)
    {
        if (!readPoint(value, parts, out var across, out var up, out var fills) || fills)
        {
            return $"\"{value}\" is no pivot: write left or right, top or bottom, center, or one for each direction.";
        }

        // Unlike with an anchor, a direction not named becomes 0.5 at once: "left" means 0 and
        // 0.5.
        placement = new Placement(placement.Across with { Pivot = across ?? 0.5f }, placement.Up with { Pivot = up ?? 0.5f });
        return null;
    }

    private static bool readPoint(string value, ReadOnlySpan<Range> parts, out float? across, out float? up, out bool fills)
    {
        across = up = null;
        fills = false;
        var center = false;

        foreach (var part in parts)
        {
            var word = value.AsSpan(part);

            // A second word for the same direction passes none of the tests and ends in false, as
            // in "left right".
            if (word is "left" or "right" && across is null)
            {
                across = word is "left" ? 0 : 1;
            }
            else if (word is "top" or "bottom" && up is null)
            {
                up = word is "bottom" ? 0 : 1;
            }
            else if (word is "center" && !center && !fills)
            {
                center = true;
            }
            else if (word is "fill" && !center && !fills)
            {
                fills = true;
            }
            else
            {
                return false;
            }
        }

        // Done after the loop, so that "center left" and "left center" both give 0 and 0.5.
        if (center)
        {
            across ??= 0.5f;
            up ??= 0.5f;
        }

        return parts.Length is 1 or 2;
    }

    private static string? readMargin(string value, ReadOnlySpan<Range> parts, ref Placement placement)
    {
        var numbers = new float[parts.Length];

        for (var i = 0; i < parts.Length; i++)
        {
            if (!Length.TryParse(value.AsSpan(parts[i]), out var length) || length.Share != 0)
            {
                // An empty array fails the count check below, so a bad number and a wrong count
                // share one message.
                numbers = [];
                break;
            }

            numbers[i] = length.Units;
        }

        if (numbers.Length is not (1 or 2 or 4))
        {
            return $"\"{value}\" is no margin: write one number, two (left and right, top and bottom) or four (left, top, right, bottom).";
        }

        // "8" sets all four sides; "8 4" sets left and right to 8, top and bottom to 4.
        var (left, top) = (numbers[0], numbers[numbers.Length > 1 ? 1 : 0]);
        var (right, bottom) = numbers.Length == 4 ? (numbers[2], numbers[3]) : (left, top);
        // Up runs from bottom to top, so the bottom is its low margin.
        placement = new Placement(
            placement.Across with { LowMargin = left, HighMargin = right },
            placement.Up with { LowMargin = bottom, HighMargin = top });
        return null;
    }

    private static string? readLengths(string name, string value, ReadOnlySpan<Range> parts, ref Placement placement)
    {
        var wanted = name is "at" or "size" ? 2 : 1;
        Length second = default;

        // The count is checked first, so that parts[0] and parts[1] exist when they are read.
        if (parts.Length != wanted
            || !Length.TryParse(value.AsSpan(parts[0]), out var first)
            || (wanted == 2 && !Length.TryParse(value.AsSpan(parts[1]), out second)))
        {
            return wanted == 2
                ? $"{name} takes two lengths, such as \"120 40\" or \"50% 40\", not \"{value}\"."
                : $"{name} takes a length, such as \"120\" or \"50%\", not \"{value}\".";
        }

        // Files count y downwards and Extent upwards: at "120 40" gives Up -40, and "50% 40%" a
        // share of -0.4. Sizes have no direction and keep their sign. The last arm is the height,
        // whatever the name.
        placement = name switch
        {
            "at" => new Placement(placement.Across with { At = first }, placement.Up with { At = -second }),
            "size" => new Placement(placement.Across with { Size = first }, placement.Up with { Size = second }),
            "width" => placement with { Across = placement.Across with { Size = first } },
            _ => placement with { Up = placement.Up with { Size = first } },
        };
        return null;
    }
}
