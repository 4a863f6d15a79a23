using vantrel.decks.edit.filters;
using vantrel.platform;
using vrk.core.input.contexts;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.decks.edit.controls;

/// <summary>
/// Has cards follow what players write into the field beside it. Whatever they type on the screen goes there, as long as they are on no other
/// field, even if they have finished what they wrote in it, and no prompt has the word.
/// </summary>
public sealed class CardSearchInput : VersionedSubscriber<TextSearchFilterData>
{
    /// <summary>How long the last letter is waited for, in seconds.</summary>
    [Authored]
    private double refreshDelay = 0.1;

    /// <summary>Shows while there is something to clear.</summary>
    [Authored]
    private SceneObject clearButton = null!;

    private InputField inputField = null!;
    private double? lastRefresh;

    /// <summary>The player goes on with another search.</summary>
    public void Clear()
    {
        inputField.Text = "";
        search();
        inputField.Edit();
    }

    protected override void start()
    {
        inputField = this.GetComponentOrThrow<InputField>();
        inputField.OnChanged.AddListener(wait);
        inputField.OnSubmit.AddListener(submit);
    }

    /// <summary>Others search too, such as the button that finds what is new.</summary>
    protected override void dirtyUpdate()
    {
        if (lastRefresh is null)
        {
            inputField.SetQuietly(Model!.SearchQuery ?? "");
            clearButton.SetActive(inputField.Text.Length > 0);
        }
    }

    protected override void update()
    {
        base.update();

        if (Time.Unscaled - lastRefresh > refreshDelay)
        {
            search();
        }

        takeWhatIsTyped();
    }

    /// <summary>Elsewhere keys would go on to give letters, and do nothing else.</summary>
    protected override void onDisable() => Engine.Current.Input.Keyboard.EndText();

    private void wait(string text)
    {
        lastRefresh = Time.Unscaled;
        clearButton.SetActive(text.Length > 0);
    }

    private void submit(string text) => search();

    private void search()
    {
        lastRefresh = null;
        Model?.SearchQuery = inputField.Text;
    }

    /// <summary>Where keys are on the screen, they would cover a part of it all the time.</summary>
    private void takeWhatIsTyped()
    {
        var events = EventSystem.Current;

        if (VantrelPlatformUtil.CurrentPlatformIsMobile
            || !events.Exists()
            || (events.GetSelected<InputField>() is var field && field.Exists() && (field != inputField || field.IsEditing))
            || !events.Object.TryGetComponent<InputContextManager>(out var contexts)
            || contexts.ActiveContext?.AvailableSelectables.Contains(inputField) != true)
        {
            return;
        }

        // Keys give letters only to whoever has asked for them.
        var keyboard = Engine.Current.Input.Keyboard;
        keyboard.BeginText(ScreenPoints.AreaOf((RectTransform)Transform));

        // Whoever comes from a card by keys begins anew, as in all fields to which these lead. A blank alone may be meant for what is selected, and
        // begins no word. Otherwise it parts this one from those that are there.
        var before = events.Selected.Exists() ? "" : inputField.Text;
        var typed = before.Length > 0 ? keyboard.TypedText : keyboard.TypedText.TrimStart();

        if (typed.Length > 0 || keyboard.Composition.Text.Length > 0)
        {
            inputField.Edit();
            inputField.Text = before + typed;
        }
    }
}
