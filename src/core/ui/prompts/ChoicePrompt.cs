namespace vrk.core.ui.prompts;

/// <summary>Ends with one of several choices.</summary>
public class ChoicePrompt<TChoice>(IEnumerable<TChoice> validChoices) : ResolvablePrompt<TChoice>, IChoicePrompt<TChoice>
{
    public virtual IEnumerable<TChoice> ValidChoices { get; } = validChoices;
}
