namespace vantrel.prompts;

/// <summary>Asks for a yes or a no. A player who closes it gives neither answer.</summary>
public sealed class CancellableBinaryPrompt(
    LocalizedString message, LocalizedString negativeText, LocalizedString positiveText, LocalizedString? title = null)
    : GenericChoicePrompt<BinaryPrompt.BinaryChoice>(message, [new(false, negativeText), new(true, positiveText)], title)
{
    public override void Dismiss() => Resolve(null!);
}
