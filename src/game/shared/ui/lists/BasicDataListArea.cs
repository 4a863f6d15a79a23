using vantrel.data;
using vrk.core.data;
using vrk.engine.ui;

namespace vantrel.ui.lists;

/// <summary>Shows the list that belongs to its data, with the view of lists on its object: a <c>ScrollGrid</c> or a <c>ProviderInstantiator</c>.</summary>
public sealed class BasicDataListArea : VersionedSubscriber<DataListLookup>
{
    /// <summary>Gets lower where its rows don't fill it.</summary>
    [Authored]
    private LayoutItem? room;

    /// <summary>With the space between two.</summary>
    [Authored]
    private float rowHeight;

    private IView<IVersionedList<DataComposition>> view = null!;
    private float roomHeight;

    protected override void start()
    {
        view = this.GetMonoInterfaceOrThrow<IView<IVersionedList<DataComposition>>>();
        roomHeight = room.Exists() ? room.PreferredHeight : 0;
    }

    protected override void dirtyUpdate()
    {
        view.Model = Model!.DataList;

        if (room.Exists())
        {
            room.PreferredHeight = Math.Min(roomHeight, Model.DataList.Count * rowHeight);
        }
    }
}
