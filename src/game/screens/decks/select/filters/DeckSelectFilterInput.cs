using vrk.engine.ui;

namespace vantrel.decks.select.filters;

/// <summary>Has the decks follow what the player types into the field beside it, a moment after the last letter.</summary>
public sealed class DeckSelectFilterInput : Subscriber<DeckTextFilterData>
{
    /// <summary>In seconds.</summary>
    [Authored]
    private double refreshDelay = 1;

    private InputField inputField = null!;

    /// <summary>When the player last changed what isn't looked for yet.</summary>
    private double? lastRefresh;

    public void ResetText()
    {
        inputField.Text = "";
        Event_OnClick();
    }

    public void Event_OnClick() => search(inputField.Text);

    protected override void start()
    {
        inputField = this.GetComponentOrThrow<InputField>();
        inputField.OnChanged.AddListener(wait);
        inputField.OnSubmit.AddListener(search);
    }

    protected override void update()
    {
        if (Time.Unscaled - lastRefresh > refreshDelay)
        {
            search(inputField.Text);
        }
    }

    private void wait(string text) => lastRefresh = Time.Unscaled;

    private void search(string text)
    {
        lastRefresh = null;
        Model?.SearchQuery = text.Replace(",", "");
    }
}
