namespace vantrel.prompts;

/// <summary>Asks which of two things the player wants. One who closes it wants neither.</summary>
public sealed class CancellableBinaryPrompt(
    LocalizedString message, LocalizedString negativeText, LocalizedString positiveText, LocalizedString? title = null)
    : GenericChoicePrompt<BinaryPrompt.BinaryChoice>(message, [new(false, negativeText, PromptChoice.ButtonTypes.Blue), new(true, positiveText)], title)
{
    public override void Dismiss() => Resolve(null!);
}
