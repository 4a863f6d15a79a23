namespace vrk.core.ui.lists;

/// <summary>The base of views that show one item of a list.</summary>
public class MonoListItem : Component, IListItem
{
    private object? data;

    public virtual object? Data
    {
        get => data;
        set
        {
            if (!ReferenceEquals(data, value))
            {
                data = value;
                dataChanged();
            }
        }
    }

    public virtual bool Selected { get; set; }

    public virtual int Index { get; set; }

    /// <summary>Another item, or none, is to be shown.</summary>
    protected virtual void dataChanged()
    {
    }
}
