using System.Text.Json;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.live;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;
using vantrel.server.wire;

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

    public sealed override void Do(LiveMatch match, int seat) => match.Take(seat, Counter, understand, NamesOneFighter);

    /// <summary>None for what makes no sense as an answer. What can't be read throws.</summary>
    protected abstract Answer? Read(Offer offer, Knowledge known);

    /// <summary>A part of the answer whose form depends on the offer.</summary>
    protected static T Read<T>(JsonElement part) => part.Deserialize<T>(Json.Options) ?? throw new JsonException("Something is missing.");

    /// <summary>An option with what was chosen for it.</summary>
    protected static Answer? Choose(Option? option, IReadOnlyList<EntityListTargetResponse?> chosen, Knowledge known) => option is null || chosen.Contains(null)
        ? null
        : new(new Move(option.Act, option.Source, option.Number, TargetsOf(option.Act, chosen.SelectMany(list => list!.EntityList), known)));

    /// <summary>Attackers all attack the enemy player at first, so that is no choice.</summary>
    protected static IReadOnlyList<Entity> TargetsOf(Act act, IEnumerable<Guid> chosen, Knowledge known) =>
        act == Act.Attack ? [] : [.. chosen.Select(known.Find)];

    private Answer? understand(Offer offer, Knowledge known)
    {
        try
        {
            return Read(offer, known);
        }
        catch (Exception wrong) when (wrong is ArgumentException or FormatException or IndexOutOfRangeException or InvalidOperationException or JsonException)
        {
            return null;
        }
    }
}
