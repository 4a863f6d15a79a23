using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vantrel.match.dialogs;

/// <summary>Asks for one of several cards that nobody has, such as the plans of a site.</summary>
internal sealed class CustomChoiceRequiredDialogRenderer(ISingleIntegerChoice choice) : SelectionDialog(choice)
{
    private readonly ChoiceOption.Option[] options = [.. findOptions(choice)];

    protected override EntityID? askerID => (choice as IArchetypeCustomChoice)?.SourceEntity ?? (choice as IDetailedCustomChoice)?.SourceEntity;

    public override IReadOnlyList<ChoiceOption.Option> FindOptions() => options;

    public override void Choose(int index)
    {
        choice.Select(index);
        choice.Root.Advance();
    }

    private static IEnumerable<ChoiceOption.Option> findOptions(ISelectionNode choice) => choice switch
    {
        IArchetypeCustomChoice { Buttons: var cards } => (cards ?? []).Select(static card => new ChoiceOption.Option(
            Archetypes.Find().Create(new ArchetypeID(Guid.NewGuid()), new MutableAttributes(card)).Composition)),
        IDetailedCustomChoice detailed => detailed.Choices.Zip(
            detailed.ChoicePreferences, static (card, preference) => preference == TargetPreference.Unselectable
                ? new ChoiceOption.Option(make(card).Composition, Selectable: false, Note: L.LT("board.question.locked")) : new ChoiceOption.Option(make(card).Composition)),
        _ => [],
    };
}
