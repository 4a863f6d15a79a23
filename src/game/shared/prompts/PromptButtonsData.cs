namespace vantrel.prompts;

/// <summary>The buttons of a prompt, for its template.</summary>
public sealed class PromptButtonsData(params IEnumerable<PromptButtonData> buttons) : DataComponent
{
    public IReadOnlyList<PromptButtonData> Buttons { get; } = [.. buttons];
}

/// <param name="choice">What the button says, and how it looks.</param>
/// <param name="resolveAction">What it does; null if the template sees to that.</param>
public sealed class PromptButtonData(PromptChoice choice, Action? resolveAction = null)
{
    public PromptButtonData(LocalizedString description, PromptChoice.ButtonTypes buttonType, Action? resolveAction = null)
        : this(new PromptChoice(description, buttonType), resolveAction)
    {
    }

    public PromptChoice ChoiceData => choice;

    public Action? ResolveAction { get; } = resolveAction;

    public string ButtonText => ChoiceData.Description.DisplayText;
}
