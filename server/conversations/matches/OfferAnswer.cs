using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.live;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;

namespace vantrel.server.conversations.matches;

/// <summary>What a player has decided.</summary>
internal abstract class OfferAnswer : MatchRequest
{
    /// <summary>The player does nothing.</summary>
    protected static Answer Pass { get; } = new();

    /// <summary>That of the offer.</summary>
    public int Counter { get; init; }

    /// <summary>Whether attackers or blockers are not all named yet: the first one is followed by an offer for all.</summary>
    protected virtual bool NamesOneFighter => false;

    protected sealed override void Do(LiveMatch match, int seat) => match.Take(seat, Counter, Read, NamesOneFighter);

    /// <summary>None for what makes no sense as an answer.</summary>
    protected abstract Answer? Read(Offer offer, Knowledge known);

    /// <summary>An option with what was chosen for it.</summary>
    protected static Answer? Choose(Option? option, IEnumerable<EntityListTargetResponse> chosen, Knowledge known) => option is null
        ? null
        : new(new Move(option.Act, option.Source, option.Number, TargetsOf(option.Act, chosen.SelectMany(list => list.EntityList), known)));

    /// <summary>Attackers all attack the enemy player at first, so that is no choice.</summary>
    protected static IReadOnlyList<Entity> TargetsOf(Act act, IEnumerable<Guid> chosen, Knowledge known) =>
        act == Act.Attack ? [] : [.. chosen.Select(known.Find)];
}
