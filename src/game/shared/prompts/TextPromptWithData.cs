/*
 * Adds PromptData to two text prompts, so that code which knows only IPromptWithData can read
 * their texts and buttons. The labels go both to the base class and into the data.
 */
using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <inheritdoc/>
public class TextPromptWithData(
    LocalizedString message,
    LocalizedString submitLabel,
    LocalizedString? placeholderInput = null,
    LocalizedString? title = null,
    Func<string, bool>? textValidateFunc = null,
    string? initialInput = null)
    : TextPrompt(message, submitLabel, placeholderInput, title, textValidateFunc, initialInput), IPromptWithData
{
    /// <summary>
    /// Property initializers run before the base constructor, so this can build only on the
    /// parameters.
    /// </summary>
    public DataComposition PromptData { get; } = PromptTexts.Compose(
        message, title, new PromptButtonsData(new PromptButtonData(submitLabel, PromptChoice.ButtonTypes.Green)));
}

/// <inheritdoc/>
public sealed class DismissableTextPromptWithData(
    LocalizedString message,
    LocalizedString cancelLabel,
    LocalizedString submitLabel,
    LocalizedString? placeholderInput = null,
    LocalizedString? title = null,
    Func<string, bool>? textValidateFunc = null,
    string? initialInput = null)
    : DismissableTextPrompt(message, cancelLabel, submitLabel, placeholderInput, title, textValidateFunc, initialInput), IPromptWithData
{
    /// <summary>
    /// Submit comes first here, though the constructor takes the cancel label before it. Both are
    /// LocalizedString, so swapped arguments would compile and put the wrong label on each colour.
    /// </summary>
    public DataComposition PromptData { get; } = PromptTexts.Compose(
        message,
        title,
        new PromptButtonsData(
            new PromptButtonData(submitLabel, PromptChoice.ButtonTypes.Green), new PromptButtonData(cancelLabel, PromptChoice.ButtonTypes.Red)));
}
