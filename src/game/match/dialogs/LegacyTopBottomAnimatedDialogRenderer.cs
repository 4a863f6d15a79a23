using vantrel.match.board;
using vantrel.match.selection.nodes;
using vrk.core.match;

namespace vantrel.match.dialogs;

/// <summary>Asks whether a card goes on top of the deck or below it, once that lies before the player.</summary>
internal sealed class LegacyTopBottomAnimatedDialogRenderer(TopBottomCustomChoiceTargetInfoNode choice) : CustomChoiceStaticSelectDialog(choice)
{
    protected override EntityID? askerID => choice.Target ?? base.askerID;

    public override bool HasArrived(IReadOnlyList<CardArea> areas) => match.Find(askerID)?.Composition is { } card
        && areas.Any(area => area is { Cards: { } cards, AllCardsAtRest: true } && cards.Contains(card));
}
