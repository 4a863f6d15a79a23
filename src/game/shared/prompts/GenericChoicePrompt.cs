using vantrel.data;
using vrk.core.data.composition;
using vrk.core.localization;
using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Has a button for each of its choices.</summary>
public class GenericChoicePrompt<TChoice> : ChoicePrompt<TChoice>, IPromptWithData, IPrefabPrompt, IDismissablePrompt
    where TChoice : PromptChoice
{
    /// <summary>The answer of a player who closes it. Without one it can't be closed.</summary>
    protected TChoice? dismissChoice;

    public GenericChoicePrompt(LocalizedString message, IReadOnlyList<TChoice> validChoices, LocalizedString? title = null)
        : base(validChoices)
    {
        (Message, Title) = (message, title);
        PromptData.Add(new BasicDescription(message.DisplayText));
        PromptData.Add(new PromptButtonsData(
            validChoices.Select(choice => new PromptButtonData(choice.Description, choice.ButtonType, () => Resolve(choice)))));

        if (title is not null)
        {
            PromptData.Add(new BasicName(title.DisplayText));
        }
    }

    public LocalizedString Message { get; }

    public LocalizedString? Title { get; }

    public virtual IEnumerable<string> PrefabLookupTags => ["GenericChoicePrompt"];

    public virtual DataComposition PromptData { get; } = new(4);

    public virtual void Dismiss()
    {
        if (dismissChoice is not null)
        {
            Resolve(dismissChoice);
        }
    }
}
