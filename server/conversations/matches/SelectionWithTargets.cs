using vantrel.server.matches.decisions;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;

namespace vantrel.server.conversations.matches;

/// <summary>What an ability, or the rules themselves, wanted to know.</summary>
internal sealed class SelectionWithTargets : OfferAnswer
{
    public Chosen? Selection { get; init; }

    protected override Answer? Read(Offer offer, Knowledge known) =>
        Selection is null ? Pass : Choose(offer.Decision.Options[0], Selection.TargetResponses, known);

    internal sealed record Chosen(Guid EntityID, EntityListTargetResponse[] TargetResponses);
}
