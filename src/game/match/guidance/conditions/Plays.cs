using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.guidance.conditions;

/// <summary>The player can play a card from their hand.</summary>
public sealed class AvailablePlaysNonEmpty : ConditionalState
{
    public override bool Satisfied() =>
        Selection.Get().CurrentOffer is IEntityListSelection offer
        && offer.AvailableSelections.Any(static card => EntityUtil.AreaOf(AnimationMatchData.Find().Entities?.Find(card)?.Parent) == EntityUtil.HAND);
}

/// <summary>The player can still do something with a card that doesn't lie in their hand.</summary>
public sealed class NotAttackedWithAllAvailable : ConditionalState
{
    public override bool Satisfied() =>
        Selection.Get().CurrentChoice is IEntityListSelection choice
        && MatchQueues.Find().GetSelectionTimeline?.Entities is { } match
        && choice.AvailableSelections.Any(card => match.Find(card)?.Parent is not { } place || place != match.Player1.Hand);
}

/// <summary>The player can play a card that costs power.</summary>
public sealed class AvailableNonManaCards : ConditionalState
{
    public override bool Satisfied() =>
        Selection.Get().CurrentOffer is IEntityListSelection offer
        && MatchQueues.Find().GetSelectionTimeline?.Entities is { } match
        && offer.AvailableSelections.Any(id =>
            match.Find(id) is { Composition: { } card } entity
                && entity.Parent == match.Player1.Hand
                && card.TryGetOne<CardTypeData>()?.CardType != CardTypes.Power);
}
