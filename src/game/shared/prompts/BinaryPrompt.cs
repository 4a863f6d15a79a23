namespace vantrel.prompts;

/// <summary>Asks for a yes or a no.</summary>
public class BinaryPrompt : GenericChoicePrompt<BinaryPrompt.BinaryChoice>
{
    /// <param name="message">The question.</param>
    /// <param name="negativeText">What the button says that stands for no.</param>
    /// <param name="positiveText">What the button says that stands for yes.</param>
    /// <param name="title">Stands above the question.</param>
    /// <param name="dismissChoice">The answer of a player who closes it. Without one it can't be closed.</param>
    public BinaryPrompt(
        LocalizedString message, LocalizedString negativeText, LocalizedString positiveText, LocalizedString? title = null, bool? dismissChoice = null)
        : this(message, negativeText, PromptChoice.ButtonTypes.Red, positiveText, PromptChoice.ButtonTypes.Green, title, dismissChoice)
    {
    }

    /// <inheritdoc cref="BinaryPrompt(LocalizedString, LocalizedString, LocalizedString, LocalizedString?, bool?)"/>
    public BinaryPrompt(
        LocalizedString message,
        LocalizedString negativeText,
        PromptChoice.ButtonTypes negativeType,
        LocalizedString positiveText,
        PromptChoice.ButtonTypes positiveType,
        LocalizedString? title = null,
        bool? dismissChoice = null)
        : base(message, [new(false, negativeText, negativeType) { IsBack = true }, new(true, positiveText, positiveType)], title) =>
        this.dismissChoice = ValidChoices.FirstOrDefault(choice => choice.Value == dismissChoice);

    /// <summary>Asks before something is gone for good: whoever only presses Enter or closes the question keeps it.</summary>
    /// <param name="message">The question.</param>
    /// <param name="keep">What the button says that stands for no.</param>
    /// <param name="lose">What the button says that stands for yes.</param>
    /// <param name="title">Stands above the question.</param>
    public static BinaryPrompt BeforeLoss(LocalizedString message, LocalizedString keep, LocalizedString lose, LocalizedString? title = null) =>
        new(message, keep, PromptChoice.ButtonTypes.Green, lose, PromptChoice.ButtonTypes.Red, title, dismissChoice: false);

    public sealed class BinaryChoice(bool value, LocalizedString description, PromptChoice.ButtonTypes buttonType) : PromptChoice(description, buttonType)
    {
        public BinaryChoice(bool value, LocalizedString description)
            : this(value, description, value ? ButtonTypes.Green : ButtonTypes.Red)
        {
        }

        public bool Value { get; } = value;

        /// <summary>No answer is a no.</summary>
        public static implicit operator bool(BinaryChoice? choice) => choice is { Value: true };

        public override string ToString() => $"{base.ToString()}, Value: {Value}";
    }
}
