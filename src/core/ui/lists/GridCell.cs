namespace vrk.core.ui.lists;

/// <summary>A copy of a grid's template, and the item that it shows.</summary>
internal sealed class GridCell
{
    private readonly SubscriptionProvider? provider;

    public GridCell(SceneObject copy)
    {
        Place = (RectTransform)copy.Transform;
        View = copy.GetComponent<IListItem>();
        provider = copy.GetComponent<SubscriptionProvider>();

        if (!View.Exists() && !provider.Exists())
        {
            throw new InvalidOperationException($"{copy.Path} has neither a {nameof(SubscriptionProvider)} nor an {nameof(IListItem)} to show an item with.");
        }
    }

    public RectTransform Place { get; }

    /// <summary>Null for a cell that is all in the hands of its <see cref="SubscriptionProvider"/>.</summary>
    public IListItem? View { get; }

    /// <summary>The one that it showed last, if it is hidden.</summary>
    public object? Item { get; private set; }

    /// <summary>Its item's place in the list; −1 while it is hidden.</summary>
    public int Index { get; private set; } = -1;

    public void Show(object item, int index, in GridShape shape)
    {
        tell(index);
        Item = item;
        Place.Object.SetActive(true);
        shape.Put(Place, index);

        if (View.Exists())
        {
            View.Data = item;
        }

        if (provider.Exists())
        {
            provider.Data = item as DataComposition ?? provider.Data;
        }
    }

    public void Hide()
    {
        tell(-1);
        Place.Object.SetActive(false);
    }

    private void tell(int index)
    {
        Index = index;

        if (View.Exists())
        {
            View.Index = index;
        }
    }
}
