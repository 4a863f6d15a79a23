using vantrel.cards.data;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.cards.face;

/// <summary>
/// Shares the space below a card's type line between rules and flavour text. The flavour has to go if there is no room for both; the
/// rules may reach down beside a number. Few words are written larger, so that small cards can be read too. Stands behind all that write
/// these texts, so that it measures each card once.
/// </summary>
public sealed class RulesSpace : VersionedSubscriber<CardStatsData>
{
    /// <summary>How much larger than usual rules may be written, from the best.</summary>
    private static readonly float[] growths = [1.2f, 1.1f, 1];

    /// <summary>What larger words leave free, so that they don't touch the type line.</summary>
    private const float air = 14;

    /// <summary>Of the numbers in the lower corners, from the edges of this space.</summary>
    [Authored]
    private Vector2 corner;

    [Authored]
    private Text rules = null!;

    /// <summary>Shown between the two.</summary>
    [Authored]
    private Text line = null!;

    [Authored]
    private Text flavor = null!;

    private (string Rules, string Flavor) seen;
    private float usualSize;

    protected override void update()
    {
        base.update();

        if (seen != (rules.Value, flavor.Value))
        {
            arrange();
        }
    }

    protected override void dirtyUpdate() => arrange();

    private void arrange()
    {
        seen = (rules.Value, flavor.Value);
        usualSize = usualSize == 0 ? rules.FontSize : usualSize;

        foreach (var growth in growths)
        {
            rules.FontSize = usualSize * growth;

            if (arrange(hasToShowAll: growth > 1))
            {
                return;
            }
        }
    }

    /// <returns>Whether there was room.</returns>
    private bool arrange(bool hasToShowAll)
    {
        var hasLeft = Model?.Strength is not null;
        var hasRight = Model?.Health is not null || Model?.Armor is not null;
        var room = ((RectTransform)Transform).Size;
        var free = new Rect(0, hasLeft || hasRight ? corner.Y : 0, room.X, room.Y - (hasLeft || hasRight ? corner.Y : 0));
        var height = place(rules, free, free.Height);

        if (height > free.Height && hasLeft != hasRight && !hasToShowAll)
        {
            // One line more beside the number is worth shorter ones.
            free = new Rect(hasLeft ? corner.X : 0, 0, room.X - corner.X, room.Y);
            height = place(rules, free, free.Height);
        }

        var gap = rules.Value.Length > 0 ? place(line, free, free.Height) : 0;
        var rest = flavor.Value.Length > 0 ? place(flavor, free, free.Height) : 0;
        var isAll = height + gap + rest <= free.Height - (hasToShowAll ? air : 0);

        if (hasToShowAll && !isAll)
        {
            return false;
        }

        flavor.Enabled = rest > 0 && isAll;
        line.Enabled = flavor.Enabled && gap > 0;

        if (flavor.Enabled)
        {
            // All three stand in the middle together.
            var top = free.YMax - ((free.Height - height - gap - rest) / 2);
            place(rules, free with { Y = top - height }, height);
            place(line, free with { Y = top - height - gap }, gap);
            place(flavor, free with { Y = top - height - gap - rest }, rest);
        }

        return true;
    }

    /// <returns>How high the text would like to be.</returns>
    private static float place(Text text, Rect at, float height)
    {
        var rect = (RectTransform)text.Transform;
        rect.OffsetMin = new Vector2(at.X, at.Y);
        rect.OffsetMax = new Vector2(at.X + at.Width, at.Y + height);
        return text.Value.Length > 0 ? text.Measure(LayoutAxis.Vertical).Preferred : 0;
    }
}
