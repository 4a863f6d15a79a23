using vrk.core.ui.layout;

namespace vrk.core.ui.lists;

/// <summary>Has the <see cref="LayoutArea"/> on its object place the items of the <see cref="ItemList"/> there, in their order.</summary>
public class LayoutAreaConfig : Component, ILayoutConfiguration
{
    private readonly List<Bounds> sizes = [];
    private ItemList list = null!;
    private IItemProvider? provider;
    private LayoutArea? area;
    private ulong cachedListVersion;

    public virtual ILayout Layout => area!.GetLayout();

    /// <summary>Sizes are taken anew when the items change, not when others are selected.</summary>
    public virtual void UpdateLayoutConfiguration()
    {
        if (list.Version == cachedListVersion)
        {
            return;
        }

        cachedListVersion = list.Version;
        sizes.Clear();

        for (var i = 0; i < list.Data.Count; i++)
        {
            sizes.Add(provider!.PrecalculateItemSize(list.Data[i], list.Selection.IsSelected(list.Data[i]), i));
        }

        area!.SetItems(sizes);
    }

    public virtual int GetLayoutIndex(int dataIndex) => dataIndex;

    protected override void OnCreated()
    {
        list = this.GetComponentOrThrow<ItemList>();
        provider = Object.GetComponent<IItemProvider>();
        area = GetComponent<LayoutArea>();

        if (!provider.Exists() || !area.Exists())
        {
            Log.Error("LayoutAreaConfig is missing a LayoutArea or an IItemProvider", this);
            SetActive(false);
        }
    }
}
