using vrk.core.binding.lists;

namespace vrk.core.ui.prompts;

/// <summary>The prompt that a view belongs to.</summary>
public class PromptData(IPrompt prompt) : DataComponent
{
    public IPrompt Prompt { get; } = prompt;
}

/// <summary>The choices of a prompt, for a list that shows them.</summary>
public class PromptChoicesData<TChoice>(IEnumerable<TChoice> choices) : ListData<TChoice>(choices)
{
    public override DataComponent Clone() => new PromptChoicesData<TChoice>(List);
}

/// <summary>One choice, with what happens when the player takes it.</summary>
public class DialogChoiceData(LocalizedString shownText, Action onChosenCallback) : DataComponent
{
    public LocalizedString ShownText { get; } = shownText;

    public void OnChosen() => onChosenCallback();
}
