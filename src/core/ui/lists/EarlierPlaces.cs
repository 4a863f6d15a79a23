using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>
/// Knows where the items of a list lay before it last changed. Whoever is on their way to one can't see in time that it has moved, and presses there.
/// </summary>
internal sealed class EarlierPlaces
{
    /// <summary>How long after a change presses are still meant for what lay there before, in seconds.</summary>
    private const double reaction = 0.3;

    /// <summary>The earliest first.</summary>
    private readonly List<(object Item, Rect Area, double Until)> places = [];

    /// <summary>Before the cells show a list that has changed.</summary>
    public void Note(GridCells cells, int from, int to)
    {
        places.RemoveAll(static place => Time.Unscaled >= place.Until + reaction);

        for (var index = from; index < to; index++)
        {
            if (cells.At(index) is { } cell)
            {
                places.Add((cell.Item!, ScreenPoints.AreaOf(cell.Place), Time.Unscaled));
            }
        }
    }

    public bool Knows(object item) => places.Exists(place => ReferenceEquals(place.Item, item));

    /// <summary>What lay at a point of the screen when the player could last see it; null if nothing has changed since.</summary>
    /// <param name="point">Where they press.</param>
    /// <param name="time">When they do, in unscaled time.</param>
    public (object Item, Rect Area)? Find(Vector2 point, double time)
    {
        foreach (var (item, area, until) in places)
        {
            if (time < until + reaction && area.Contains(point))
            {
                return (item, area);
            }
        }

        return null;
    }
}
