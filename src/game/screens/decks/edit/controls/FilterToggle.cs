using vantrel.decks.edit.filters;
using vrk.engine.ui;

namespace vantrel.decks.edit.controls;

/// <summary>Stands beside a <see cref="Toggle"/> that shows one choice of a filter and changes it.</summary>
public abstract class FilterToggle<T> : VersionedSubscriber<T>
    where T : DeckEditFilterData
{
    private Toggle toggle = null!;

    /// <summary>As the filter has it.</summary>
    protected abstract bool isOn { get; }

    protected sealed override void start()
    {
        toggle = this.GetComponentOrThrow<Toggle>();
        toggle.OnChanged.AddListener(use);
    }

    protected sealed override void dirtyUpdate() => toggle.SetQuietly(isOn);

    /// <summary>The player has chosen.</summary>
    protected abstract void change(T filter, bool isOn);

    private void use(bool isOn)
    {
        if (Model is not null)
        {
            change(Model, isOn);
        }
    }
}
