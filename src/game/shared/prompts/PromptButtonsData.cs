namespace vantrel.prompts;

/// <summary>The buttons of a prompt, for its template.</summary>
public sealed class PromptButtonsData(params IEnumerable<PromptButtonData> buttons) : DataComponent
{
    public IReadOnlyList<PromptButtonData> Buttons { get; } = [.. buttons];
}

/// <param name="description">What the button says.</param>
/// <param name="buttonType">How it looks.</param>
/// <param name="resolveAction">What it does; null if the template sees to that.</param>
public sealed class PromptButtonData(LocalizedString description, PromptChoice.ButtonTypes buttonType, Action? resolveAction = null)
{
    public PromptChoice ChoiceData { get; } = new(description, buttonType);

    public Action? ResolveAction { get; } = resolveAction;

    public string ButtonText => ChoiceData.Description.DisplayText;
}
