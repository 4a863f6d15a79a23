/*
 * Turns a map of fighters and their targets into a single answer with one move for each fighter.
 */
using System.Text.Json;
using vantrel.server.matches.decisions;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;

namespace vantrel.server.conversations.matches;

/// <summary>All attackers or blockers, each with whom it fights.</summary>
internal sealed class MultipleSelectionWithTargets : OfferAnswer
{
    public required JsonElement Selection { get; init; }

    protected override Answer? Read(Offer offer, Knowledge known)
    {
        var chosen = Read<Dictionary<Guid, Guid[]?>>(Selection);

        // One fighter without a list spoils the whole answer; an empty list is allowed.
        if (chosen.ContainsValue(null))
        {
            return null;
        }

        var act = offer.Decision.Question == Question.Main ? Act.Attack : Act.Block;
        // For attacks TargetsOf drops the targets. An empty map gives an answer without moves.
        return new([.. chosen.Select(fighter => new Move(act, known.Find(fighter.Key), 0, TargetsOf(act, fighter.Value!, known)))]);
    }
}
