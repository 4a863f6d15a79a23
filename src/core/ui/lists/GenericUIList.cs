namespace vrk.core.ui.lists;

/// <summary>
/// Shows the <see cref="ItemList"/> on its object with one view for each item, as its first children and in the order of the
/// list. A view stays as long as its item does, wherever that moves. An item that stands in the list twice is shown once.
/// </summary>
/// <typeparam name="S">The views, which an <see cref="IProviderSource{P,D}"/> on the same object makes.</typeparam>
/// <typeparam name="D">The items.</typeparam>
public class GenericUIList<S, D> : VersionedView<ItemList>
    where S : Component
    where D : class
{
    private readonly Dictionary<D, S> instances = [];
    private readonly HashSet<D> toRemove = [];
    private IProviderSource<S, D> source = null!;

    protected override void OnCreated()
    {
        source = this.GetMonoInterfaceOrThrow<IProviderSource<S, D>>();
        Model = GetComponent<ItemList>();
    }

    protected override void dirtyUpdate()
    {
        var data = Model!.Data;
        toRemove.UnionWith(instances.Keys);

        for (var i = 0; i < data.Count; i++)
        {
            toRemove.Remove((D)data[i]);
        }

        foreach (var datum in toRemove)
        {
            release(datum);
        }

        toRemove.Clear();

        for (var i = 0; i < data.Count; i++)
        {
            var datum = (D)data[i];

            if (!instances.TryGetValue(datum, out var view))
            {
                view = source.Acquire(datum);
                instances.Add(datum, view);
            }

            view.Transform.SiblingIndex = i;
            view.Object.SetActive(true);
        }
    }

    private void release(D datum)
    {
        instances.Remove(datum, out var view);

        if (view.Exists())
        {
            // It is among the children until the frame ends. Behind them it doesn't push those that stay out of their places.
            view.Transform.SetAsLastSibling();
            source.Release(view);
        }
    }
}
