namespace vantrel.cards.panels;

/// <summary>Shows panels beside an enlarged card that explain its words, and the cards that it speaks of.</summary>
public sealed class HangerManager : Component
{
    [Authored]
    private List<HangerProvider> hangerProviders = [];

    /// <summary>
    /// Where the panels stand below each other, first those nearest to the card. If there is another column, it is for what has no room there.
    /// They get smaller together if they are still higher than this object.
    /// </summary>
    [Authored]
    private RectTransform[] columns = [];

    /// <summary>Where one panel stands above the card.</summary>
    [Authored]
    private RectTransform topHangerLayout = null!;

    [Authored]
    private int maxSideHangerCount = 10;

    /// <summary>Between the columns.</summary>
    [Authored]
    private float spacing = 14;

    /// <summary>Whether the panels still have to get their words and their places.</summary>
    public bool IsNew { get; private set; }

    /// <summary>The card that is explained.</summary>
    public DataComposition? MozTarget { get; private set; }

    /// <summary>Whether the card stands to the left of the panels.</summary>
    public bool ShowOnRight { get; set; } = true;

    /// <summary>Of all panels together; zero without any.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Of the panel above the card; zero without one.</summary>
    public Vector2 TopSize => topHangerLayout.ChildCount > 0 ? topHangerLayout.Size : default;

    /// <summary>Puts the panel above the card to its place.</summary>
    /// <param name="place">The middle of its lower edge, in the space of this object's parent.</param>
    public void PlaceTop(Vector2 place) =>
        topHangerLayout.LocalPosition = new Vector3(place, 0) - Transform.LocalPosition;

    /// <summary>Explains another card; null explains none.</summary>
    public void Reset(DataComposition? target)
    {
        // As long as they explain the same, the new panels take up about as much as the old ones.
        Size = target == MozTarget ? Size : default;
        (MozTarget, IsNew) = (target, target is not null);

        foreach (var column in (ReadOnlySpan<RectTransform>)[topHangerLayout, .. columns])
        {
            while (column.ChildCount > 0)
            {
                column.Children[^1].Object.DestroyNow();
            }
        }

        if (target is null)
        {
            return;
        }

        var entries = new List<HangerEntry>();
        HangerUtil.GetHangersForTarget(target, entries, hangerProviders);

        foreach (var entry in entries.Where(static entry => !entry.TopHanger).Take(maxSideHangerCount * columns.Length))
        {
            entry.Prefab.Copy(columns[0]).Data = entry.Data;
        }

        foreach (var entry in entries.Where(static entry => entry.TopHanger).Take(1))
        {
            entry.Prefab.Copy(topHangerLayout).Data = entry.Data;
        }
    }

    /// <summary>Here the panels have their words.</summary>
    protected override void OnLateFrame()
    {
        if (MozTarget is null)
        {
            return;
        }

        Engine.Current.Layout.Update();
        var room = ((RectTransform)Transform).Size.Y;

        if (IsNew)
        {
            IsNew = false;

            if (columns.Length > 1)
            {
                share(room);
            }
        }

        arrange(room);
    }

    /// <summary>Gives the other column what is too much for the first.</summary>
    private void share(float room)
    {
        var (first, second) = (columns[0], columns[^1]);
        var most = MathF.Max(room, first.Size.Y / 2);
        var fitting = 0;

        for (var height = 0f; fitting < first.ChildCount && (fitting == 0 || height + heightOf(fitting) <= most); fitting++)
        {
            height += heightOf(fitting) + spacing;
        }

        if (fitting < first.ChildCount)
        {
            while (fitting < first.ChildCount)
            {
                first.Children[fitting].SetParent(second, keepWorldPose: false);
            }

            Engine.Current.Layout.Update();
        }

        float heightOf(int panel) => ((RectTransform)first.Children[panel]).Size.Y;
    }

    private void arrange(float room)
    {
        var (highest, width) = (0f, 0f);

        foreach (var column in columns)
        {
            highest = MathF.Max(highest, column.ChildCount > 0 ? column.Size.Y : 0);
        }

        var scale = MathF.Min(1, room / MathF.Max(highest, 1));

        foreach (var column in columns)
        {
            if (column.ChildCount > 0)
            {
                column.LocalScale = new Vector3(scale);
                width += (width > 0 ? spacing * scale : 0) + (column.Size.X * scale);
            }
        }

        Size = new Vector2(width, highest * scale);
        var start = 0f;

        foreach (var column in columns)
        {
            var part = column.Size.X * scale;
            column.AnchoredPosition = new Vector2(ShowOnRight ? start : width - start - part, 0);
            start += part + (spacing * scale);
        }
    }
}
