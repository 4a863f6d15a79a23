namespace vantrel.prompts;

/// <summary>Asks a guest by what name others shall know them.</summary>
public sealed class GuestNameInput(
    LocalizedString message,
    LocalizedString submitLabel,
    LocalizedString? placeholderInput = null,
    LocalizedString? title = null,
    Func<string, bool>? textValidateFunc = null,
    string? initialInput = null)
    : TextPromptWithData(message, submitLabel, placeholderInput, title, textValidateFunc, initialInput);
