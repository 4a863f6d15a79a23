/*
 * Turns yes or no into the offered option that redraws or keeps the hand.
 */
using vantrel.server.matches.decisions;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;

namespace vantrel.server.conversations.matches;

/// <summary>Whether the player wants another first hand.</summary>
internal sealed class GameMulliganChoice : OfferAnswer
{
    public required bool Mulligan { get; init; }

    /// <summary>
    /// Options are found by their act, not their place. An offer with neither act gives no answer.
    /// </summary>
    protected override Answer? Read(Offer offer, Knowledge known) =>
        Choose(offer.Decision.Options.FirstOrDefault(option => option.Act == (Mulligan ? Act.Redraw : Act.Keep)), [], known);
}
