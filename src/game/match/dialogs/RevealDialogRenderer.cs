/*
 * Fixes its cards once, when it is built, and works by their position in that array, so an index
 * from FindOptions means the same card in Choose. What is selectable or chosen is read from the
 * list on each call. Choosing toggles a card, and the pick that fills the list moves the question
 * on.
 */
using vantrel.match.selection;
using vrk.core.input.modules;
using vrk.core.match;
using vrk.core.match.selection.choices;
using vrk.engine.ui;

namespace vantrel.match.dialogs;

/// <summary>Asks for cards that were hidden until now, or lie in piles. They stay in their places while the player chooses.</summary>
internal sealed class RevealDialogRenderer(IEntityListSelection list) : SelectionDialog(list)
{
    /// <summary>
    /// Kept as an array because a fresh query puts earlier picks after the available cards, which
    /// could shift the indexes.
    /// </summary>
    private readonly EntityComponent[] cards = [.. findCards(list)];

    /// <summary>
    /// Reads as okay if there are no cards or something is picked, and as skip if cards are there
    /// but none is picked.
    /// </summary>
    public override string WayOut => !list.MayAdvance ? base.WayOut
        : L.LT(cards.Length == 0 || list.PreviousSelections.Count > 0 ? "actionButton.okay" : "actionButton.skip");

    protected override string prompt => PromptUtil.CountPicks(base.prompt, list);

    public override IReadOnlyList<ChoiceOption.Option> FindOptions() =>
    [
        .. cards.Select(card => new ChoiceOption.Option(
            card.Composition,
            Count: (list as IDetailedRevealChoice)?.ValidTargetCounts.GetValueOrDefault(card.EntityID) ?? 1,
            Selectable: list.AvailableSelections.Contains(card.EntityID) || list.PreviousSelections.Contains(card.EntityID),
            Chosen: list.PreviousSelections.Contains(card.EntityID))),
    ];

    public override void Choose(int index)
    {
        var card = cards[index].EntityID;

        if (list.PreviousSelections.Contains(card))
        {
            list.Unselect(card);
        }
        else
        {
            list.Select(card);
            EventSystem.Current.NoteChoice();
        }

        // With MaxToSelect 2, the second pick advances at once, if the list allows it.
        if (list.PreviousSelections.Count == list.MaxToSelect && list.MayAdvance)
        {
            list.Root.Advance();
        }
    }

    /// <summary>
    /// Empty ValidTargetCounts let all revealed cards through. In the other branch, IDs that the
    /// match can't find drop out.
    /// </summary>
    private static IEnumerable<EntityComponent> findCards(IEntityListSelection list) => list is IDetailedRevealChoice revealed
        ? revealed.RevealedEntities.Where(card => revealed.ValidTargetCounts.Count == 0 || revealed.ValidTargetCounts.ContainsKey(card.EntityID!)).Select(make)
        : list.AvailableSelections.Concat(list.PreviousSelections).Select(match.Find).OfType<EntityComponent>();
}
