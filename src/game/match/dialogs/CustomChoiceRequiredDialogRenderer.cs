/*
 * Offers the cards of an archetype or detailed choice as options and answers with the position of
 * the one pressed. The options are built once, on construction, so ChoiceDialog gets the same
 * array whenever it asks for them.
 */
using vantrel.cards.data;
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

    /// <summary>
    /// Keeps the order of the source, since an option's position is the index that Choose selects.
    /// Null Buttons give no options, and Zip drops cards without a matching preference.
    /// </summary>
    private static IEnumerable<ChoiceOption.Option> findOptions(ISelectionNode choice) => choice switch
    {
        IArchetypeCustomChoice { Buttons: var cards } => (cards ?? []).Select(static (card, place) =>
            makeOption(Archetypes.Find().Create(new ArchetypeID(Guid.NewGuid()), new MutableAttributes(card)).Composition, place, isOpen: true)),
        IDetailedCustomChoice detailed => detailed.Choices.Zip(detailed.ChoicePreferences).Select(static (card, place) =>
            makeOption(make(card.First).Composition, place, card.Second != TargetPreference.Unselectable)),
        _ => [],
    };

    /// <summary>
    /// A locked card stays in the list, so those after it keep their index; ChoiceDialog ignores
    /// presses on it.
    /// </summary>
    private static ChoiceOption.Option makeOption(DataComposition? card, int place, bool isOpen) =>
        new(card, Selectable: isOpen, Note: isOpen ? null : L.LT("board.question.locked"), Answer: new CustomChoiceSelectionData(place, isOpen));
}
