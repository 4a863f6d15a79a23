using vrk.engine.ui;

namespace vantrel.decks.edit.controls;

/// <summary>The filters that players need less often. They are there from when their object is shown until one of the buttons is pressed.</summary>
public sealed class AdvancedFilterDialog : Component
{
    [Authored]
    private Button[] closeButtons = [];

    public bool Closed { get; private set; }

    /// <summary>For keys, which need no button.</summary>
    public void Close()
    {
        Closed = true;
        Object.SetActive(false);
    }

    protected override void OnCreated() => Array.ForEach(closeButtons, button => button.OnClick.AddListener(Close));

    protected override void OnEnabled() => Closed = false;
}
