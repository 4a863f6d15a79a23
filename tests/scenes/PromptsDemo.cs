/*
 * Opens prompts, toasts and spinners at the call of its public methods. Questions go through show,
 * which runs a coroutine: it displays the prompt in the Session scope, waits for it, and then
 * writes what the tell function makes of it to the answer text. AskAll is apart from this and
 * builds its own commands, to reach the other scopes. The toasts and spinners write no answer.
 */
using System.Collections;
using vantrel.data;
using vantrel.notices;
using vantrel.feedback;
using vantrel.prompts;
using vantrel.prompts.offers;
using vrk.core.ui.prompts;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>Asks the player something of each kind, and says what came of it.</summary>
public sealed class PromptsDemo : Component
{
    [Authored]
    private Text answer = null!;

    public void Tell() => show(new OkPrompt("The gates are open until nightfall.", "News from the river"), static _ => "They know.");

    public void Ask() => show(
        new BinaryPrompt("High Water has 3 new cards. You can finish it another time.", "Leave unsaved", "Save and leave", "Save your deck?"),
        static question => question.Result ? "Saved." : "Left unsaved.");

    /// <summary>
    /// There are three ways out here: two choices, and a Result of null, which the pattern turns
    /// into "They stay."
    /// </summary>
    public void AskOrNot() => show(
        new CancellableBinaryPrompt("The storm is still out there.", "Walk", "Take the boat"),
        static question => question.Result is { } way ? $"{way.Description.DisplayText}." : "They stay.");

    /// <summary>
    /// The test wants more than 2 characters, so "Ada" passes and "Al" does not. WasDismissed is
    /// looked at first, so that Result is read only when a name was given.
    /// </summary>
    public void AskForName() => show(
        new DismissableTextPromptWithData(
            "Three letters at least.", "Leave", "Write it on", "Name", "What is your boat called?", static text => text.Length > 2),
        static question => question.WasDismissed ? "It has no name." : $"It is called {question.Result}.");

    public void AskForWord() => show(
        new TextPromptWithData("The keeper asks for the word of the day.", "Say it"), static question => $"They say {question.Result}.");

    /// <summary>
    /// Result! leans on run, which calls this function only for a prompt that is Resolved.
    /// </summary>
    public void AskToSave() => show(new UnsavedDeckChangesPrompt(), static question => question.Result!.Description.DisplayText);

    public void WarnOfDeck() => show(
        new DeckBuilderMessagePrompt(
            "This deck is too small",
            "You can save it, and go on another time.",
            DeckBuilderMessagePrompt.DeckBuilderMessageChoice.ChoiceBack,
            DeckBuilderMessagePrompt.DeckBuilderMessageChoice.ChoiceOK),
        static question => question.Result!.Description.DisplayText);

    public void AskGuest() => show(
        new GuestNameInput("Others will see it.", "That is me", "Name", "Who are you?"), static question => $"They are {question.Result}.");

    public void AskToKeepSettings() => show(new ConfirmScreenSettingsPrompt(), static question => question.Result ? "It stays." : "It was better before.");

    public void Offer(string kind)
    {
        const string name = "Maren’s chest";
        const string description = "Twelve cards, one of them legendary. Whatever you have four of already comes as gold.";
        const string image = "unit/primal/1-54/maren-of-many-waters-mage-hero-legendary";
        var data = new DataComposition(new BasicName(name), new BasicDescription(description), new BasicImage(image));
        // The type argument is written out because the arms make prompts of different classes; it
        // gives the switch one type to turn them into. A kind has to match exactly, and an unknown
        // one throws before anything is shown.
        show<IPrompt>(
            kind switch
            {
                "TieredProduct" => new TieredProductPrompt(data),
                "ConfirmCampaignPurchase" => new ConfirmCampaignPurchasePrompt(data),
                "CampaignRewardPreview" => new CampaignRewardPreviewPrompt(new(name), new BasicDescription(description), new BasicImage(image)),
                "DeckRewardPreview" => new DeckRewardPreviewPrompt(new(name), new BasicDescription(description), new BasicImage(image)),
                "MessageOfTheDay" => new MessageOfTheDayPrompt(data),
                "GemShopShortcut" => new GemShopShortcutPrompt(),
                "HelpTip" => new HelpTipPrompt([], data),
                _ => throw new ArgumentException($"There is no offer {kind}.", nameof(kind)),
            },
            _ => $"{kind} was closed.");
    }

    public void AskToRate() => show(new RateThisAppPrompt(), static question => $"{question.Result!.Name}.");

    public void Notify()
    {
        var toaster = Finder.FindOrThrow<Toaster>();
        CommandUtil.Execute(new ToastMessage(
            toaster.ToastMessagePrefab, new DataComposition(new BasicName("Deck list copied"), new BasicDescription("Paste it into any message")),
            toaster.Transform));
        CommandUtil.Execute(new ToastMessage(toaster.ToastMessagePrefab, "Ysolde is here", toaster.Transform, 3));
    }

    public void Praise()
    {
        var toaster = Finder.FindOrThrow<Toaster>();
        CommandUtil.Execute(new ToastQuest(toaster.ToastPrefab, toaster.Transform, "", "Play 60 Fire cards", "", 4, 44, 60));
        CommandUtil.Execute(new ToastQuest(
            toaster.ToastPrefab, toaster.Transform, "unit/primal/1-54/maren-of-many-waters-mage-hero-legendary", "Friend of the river",
            "Win matches with Maren", 2, 3, 3));
    }

    /// <summary>Something to wait for, and a question that comes before it is over.</summary>
    public void Wait()
    {
        // Neither command waits for the other: both start in this call, so the prompt can open
        // while the spinner is still there.
        CommandUtil.Execute(new Wait(3).WithSpinner(VantrelModalScope.Session, "The ferry is on its way"));
        show(new OkPrompt("The ferry is there."), static _ => "All aboard.");
    }

    /// <summary>The next screen needs a moment, and then another one.</summary>
    public void LoadScreen()
    {
        CommandUtil.Execute(new Wait(4).WithSpinner(VantrelModalScope.Session, new AndroidSceneLoadingPrompt()));
        // The first Wait(2) passes without this spinner and the second with it, 2 + 2 = 4, which
        // is as long as the command above waits.
        CommandUtil.Execute(new Wait(2).Then(new Wait(2).WithSpinner(VantrelModalScope.Session, "Nearly there")));
    }

    /// <summary>One question for each scope. The highest one has the keys.</summary>
    public void AskAll()
    {
        foreach (var scope in Enum.GetValues<VantrelModalScope>())
        {
            var question = new OkPrompt($"It belongs to {scope}.");
            // Each pass of the loop has its own scope and question, so each callback names the
            // scope it was made for, in whatever order the prompts are closed.
            CommandUtil.Execute(new DisplayVantrelPrompt(scope, question).Then(() => answer.Value = $"{scope} is done."));
        }
    }

    /// <summary>
    /// T keeps the prompt's own class, so that tell can read its Result without a cast.
    /// </summary>
    private void show<T>(T prompt, Func<T, string> tell)
        where T : IPrompt =>
        CommandUtil.Execute(run(prompt, tell));

    private IEnumerator run<T>(T prompt, Func<T, string> tell)
        where T : IPrompt
    {
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, prompt);
        // The display can end with the prompt unresolved. Then tell isn't called, since there may
        // be no Result to read.
        answer.Value = prompt.Resolved ? tell(prompt) : "No answer.";
    }
}
