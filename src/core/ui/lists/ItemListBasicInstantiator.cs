using System.Collections;
using vrk.core.input.modules;
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>
/// Shows each item of the <see cref="ItemList"/> on its object with something from the <see cref="IItemProvider"/> there. All
/// are made anew whenever the list changes: that suits a few plain values, of which several may be equal. For data objects there is
/// <see cref="KorrinUIList"/>, for long lists <see cref="ScrollGrid"/>.
/// </summary>
public class ItemListBasicInstantiator : VersionedView<ItemList>
{
    private readonly List<IListItem> currentItems = [];

    /// <summary>The place of the item that is selected when the list shows for the first time; −1 for none.</summary>
    [Authored]
    private int defaultSelectedIndex = -1;

    private IItemProvider provider = null!;
    private bool _firstChildSelected;

    protected override void OnCreated()
    {
        provider = this.GetMonoInterfaceOrThrow<IItemProvider>();
        Model = this.GetComponentOrThrow<ItemList>();
    }

    protected override void dirtyUpdate()
    {
        foreach (var item in currentItems)
        {
            provider.ReleaseRenderer(item);
        }

        currentItems.Clear();
        var (data, selection) = (Model!.Data, Model.Selection);

        for (var i = 0; i < data.Count; i++)
        {
            currentItems.Add(provider.RequestRenderer(data[i], selection.IsSelected(data[i]), i, LocalTransform.IdentityTransform));
        }

        if (defaultSelectedIndex >= 0 && !_firstChildSelected)
        {
            _firstChildSelected = true;
            StartTask(preselect());
        }
    }

    private IEnumerator preselect()
    {
        yield return null;

        if (defaultSelectedIndex < currentItems.Count && currentItems[defaultSelectedIndex].gameObject.TryGetComponent<Selectable>(out var item))
        {
            EventSystem.Current.SelectIfAllowed(item);
        }
    }
}
