namespace vrk.core.ui.prompts;

/// <summary>Asks the player to write something, or to leave it.</summary>
/// <inheritdoc cref="TextPrompt"/>
/// <param name="cancelLabel">What the button says that closes the question.</param>
public class DismissableTextPrompt(
    LocalizedString? message,
    LocalizedString? cancelLabel,
    LocalizedString? submitLabel,
    LocalizedString? placeholderInput,
    LocalizedString? title,
    Func<string, bool>? textValidateFunc,
    LocalizedString? initialInput)
    : TextPrompt(message, submitLabel, placeholderInput, title, textValidateFunc, initialInput), IDismissablePrompt
{
    public LocalizedString? CancelLabel { get; } = cancelLabel;

    /// <summary>Whether the player closed it. An empty answer is one all the same.</summary>
    public bool WasDismissed => Resolved && Result is null;

    public virtual void Dismiss() => Resolved = true;
}
