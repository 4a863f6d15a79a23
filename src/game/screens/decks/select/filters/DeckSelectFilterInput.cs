using vrk.engine.ui;

namespace vantrel.decks.select.filters;

/// <summary>Has the decks follow what the player types into the field beside it, a moment after the last letter.</summary>
public sealed class DeckSelectFilterInput : VersionedSubscriber<DeckTextFilterData>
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

    /// <summary>Whoever comes back finds what they have looked for.</summary>
    protected override void dirtyUpdate()
    {
        if (lastRefresh is null && clean(inputField.Text) != Model!.SearchQuery)
        {
            inputField.SetQuietly(Model.SearchQuery);
        }
    }

    protected override void update()
    {
        base.update();

        if (Time.Unscaled - lastRefresh > refreshDelay)
        {
            search(inputField.Text);
        }
    }

    private static string clean(string text) => text.Replace(",", "");

    private void wait(string text) => lastRefresh = Time.Unscaled;

    private void search(string text)
    {
        lastRefresh = null;
        Model?.SearchQuery = clean(text);
    }
}
