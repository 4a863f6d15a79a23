using vrk.core.input.presses;

namespace vrk.core.ui.lists;

/// <summary>The base of what answers when an item of the <see cref="ItemList"/> on its object is clicked.</summary>
public abstract class ListClickListener : Component
{
    /// <summary>Whether a press counts that began and ended on an item, however long that took.</summary>
    [Authored]
    private bool ignoreClickTimeout;

    private IClickConfig clickConfig = null!;

    protected ItemList list { get; private set; } = null!;

    protected override void OnCreated() => list = this.GetComponentOrThrow<ItemList>();

    protected override void OnStarted()
    {
        clickConfig = ClickDispatcher.Find();
        Transform.AddListener<UpEvent>(handleClick);
    }

    protected override void OnDestroyed() => Transform.RemoveListener<UpEvent>(handleClick);

    protected virtual void handleClick(UpEvent raised)
    {
        var press = raised.Press;
        var item = findItem(press);

        if (!press.Abandoned
            && item.Exists()
            && press.Current.Contains(item.transform)
            && (ignoreClickTimeout || ClickUtil.IsClick(press, clickConfig)))
        {
            handleListClick(press, item);
        }
    }

    protected abstract void handleListClick(Press press, IListItem item);

    /// <summary>The one that the press began on.</summary>
    private IListItem? findItem(Press press)
    {
        foreach (var part in press.Down.Hit?.Transforms ?? [])
        {
            if (part == Transform)
            {
                return null;
            }

            if (part.Exists() && part.Object.TryGetComponent<IListItem>(out var item))
            {
                return item;
            }
        }

        return null;
    }
}

/// <summary>A click selects an item, or no longer.</summary>
public sealed class ListClickTogglesSelection : ListClickListener
{
    protected override void handleListClick(Press press, IListItem item)
    {
        if (ClickUtil.IsPrimaryPress(press) && item.Data is { } data)
        {
            list.Selection.ToggleSelection(data);
        }
    }
}
