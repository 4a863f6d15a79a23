using vantrel.prompts;

namespace vantrel.feedback;

/// <summary>Asks the player to say in the store what they think of the game.</summary>
public sealed class RateThisAppPrompt() : GenericChoicePrompt<RateThisAppPrompt.RateThisAppPromptChoice>(
    "common.ratetheapp.dialog.body",
    [RateThisAppPromptChoice.RateNever, RateThisAppPromptChoice.RateLater, RateThisAppPromptChoice.RateNow],
    "common.ratetheapp.dialog.header")
{
    /// <param name="name">As reports call it.</param>
    /// <param name="description">On its button.</param>
    /// <param name="buttonType">The look of the button.</param>
    public sealed class RateThisAppPromptChoice(string name, string description, PromptChoice.ButtonTypes buttonType) : PromptChoice(description, buttonType)
    {
        public static readonly RateThisAppPromptChoice RateNever = new("RateNever", "common.ratetheapp.button.nothanks", ButtonTypes.Blue);
        public static readonly RateThisAppPromptChoice RateLater =
            new("RateLater", "common.ratetheapp.button.remindmelater", ButtonTypes.Blue) { IsBack = true };

        public static readonly RateThisAppPromptChoice RateNow = new("RateNow", "common.ratetheapp.button.ratetheapp", ButtonTypes.Green);

        public string Name => name;
    }
}
