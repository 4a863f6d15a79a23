using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.effects;

/// <summary>Puts the top cards of the deck into the void. Nobody loses for lack of them.</summary>
internal sealed class Mill : EffectRule<Effect.Mill>
{
    protected override bool CanDoSomething(Match match, Deed deed, Effect.Mill effect) => match.Players[deed.Owner].Deck.Count > 0;

    protected override void Do(Match match, Deed deed, Effect.Mill effect, IReadOnlyList<Entity>[] targets)
    {
        for (var i = 0; i < effect.Cards && match.Players[deed.Owner].Deck is [.., var top]; i++)
        {
            match.PutIntoVoid(top, deed.Owner, Place.Deck);
        }
    }
}
