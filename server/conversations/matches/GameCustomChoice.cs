/*
 * Answers an offer with the option at the chosen place, counted from 0, and without targets.
 */
using vantrel.server.matches.decisions;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;

namespace vantrel.server.conversations.matches;

/// <summary>Which of several named things, such as colours.</summary>
internal sealed class GameCustomChoice : OfferAnswer
{
    public required int Selection { get; init; }

    /// <summary>
    /// A place outside the list gives null, which Choose turns into no answer.
    /// </summary>
    protected override Answer? Read(Offer offer, Knowledge known) => Choose(offer.Decision.Options.ElementAtOrDefault(Selection), [], known);
}
