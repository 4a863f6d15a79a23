using vantrel.decks.edit.filters;
using vrk.engine.ui;

namespace vantrel.decks.edit.controls;

/// <summary>Stands beside a <see cref="Toggle"/> that lets through cards with one value of a filter.</summary>
public abstract class FilterButton<T, TValue> : VersionedSubscriber<T>
    where T : EnumFilterData<TValue>
{
    private Toggle toggle = null!;

    [Authored("value")]
    public TValue ButtonValue { get; set; } = default!;

    protected override void start()
    {
        toggle = this.GetComponentOrThrow<Toggle>();
        toggle.OnChanged.AddListener(change);
    }

    protected override void dirtyUpdate() => toggle.SetQuietly(Model!.SelectedValues.Contains(ButtonValue));

    private void change(bool isOn)
    {
        if (isOn)
        {
            Model?.SelectedValues.Add(ButtonValue);
        }
        else
        {
            Model?.SelectedValues.Remove(ButtonValue);
        }
    }
}
