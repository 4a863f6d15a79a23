/*
 * Offers each text of the choice as an option without a card, and answers by selecting the pressed
 * index and then advancing the root.
 */
using vrk.core.match;
using vrk.core.match.selection.choices;

namespace vantrel.match.dialogs;

/// <summary>Asks for one of several words, such as yes or no.</summary>
internal class CustomChoiceStaticSelectDialog(ICustomChoice choice) : SelectionDialog(choice)
{
    protected override EntityID? askerID => choice.SourceEntity ?? base.askerID;

    public sealed override IReadOnlyList<ChoiceOption.Option> FindOptions() => [.. choice.Choices.Select(describe)];

    /// <summary>
    /// Subclasses can change how an option looks, but not which index it answers with.
    /// </summary>
    protected virtual ChoiceOption.Option describe(LocalizableTextVariables option) => new(Card: null, option.DisplayText);

    public sealed override void Choose(int index)
    {
        ((ISingleIntegerChoice)choice).Select(index);
        choice.Root.Advance();
    }
}
