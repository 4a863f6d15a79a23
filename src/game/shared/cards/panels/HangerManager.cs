using vrk.core.data.composition;
using vrk.engine.ui;

namespace vantrel.cards.panels;

/// <summary>Shows panels beside an enlarged card that explain its words, and the cards that it speaks of.</summary>
public sealed class HangerManager : Component
{
    [Authored]
    private List<HangerProvider> hangerProviders = [];

    /// <summary>Where the panels stand below each other. They get smaller together if they are higher than its parent.</summary>
    [Authored]
    private RectTransform column = null!;

    [Authored]
    private int maxSideHangerCount = 10;

    /// <summary>The card that is explained.</summary>
    public DataComposition? MozTarget { get; private set; }

    /// <summary>Of all panels together; zero without any.</summary>
    public Vector2 Size => column.ChildCount > 0 ? column.Size * column.LocalScale.X : default;

    /// <summary>Explains another card; null explains none.</summary>
    public void Reset(DataComposition? target)
    {
        MozTarget = target;

        while (column.ChildCount > 0)
        {
            column.Children[^1].Object.DestroyNow();
        }

        if (target is null)
        {
            return;
        }

        var entries = new List<HangerEntry>();
        HangerUtil.GetHangersForTarget(target, entries, hangerProviders);

        foreach (var (prefab, data, _) in entries.Take(maxSideHangerCount))
        {
            prefab.Copy(column).Data = data;
        }
    }

    /// <summary>Here the panels have their words.</summary>
    protected override void OnLateFrame()
    {
        Engine.Current.Layout.Update();
        var room = ((RectTransform)column.Parent!).Size.Y;
        column.LocalScale = new Vector3(MathF.Min(1, room / MathF.Max(column.Size.Y, 1)));
    }
}
