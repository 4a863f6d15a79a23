/*
 * Puts each target into a hand: a card that Find sees in play leaves for Place.Hand, and anything
 * else is taken from a pile.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.effects;

/// <summary>Cards go to their owner's hand, from play, the void or the market.</summary>
internal sealed class Return : EffectRule<Effect.Return>
{
    protected override IReadOnlyList<Target> TargetsOf(Effect.Return effect) => [effect.Target];

    protected override void Do(Match match, Deed deed, Effect.Return effect, IReadOnlyList<Entity>[] targets)
    {
        foreach (var target in targets[0])
        {
            if (match.Find(target) is { } card)
            {
                match.Leave(card, Place.Hand);
            }
            else
            {
                // Find gave no card to read an owner from, so the player who owns the deed is
                // passed instead.
                match.TakeFromPile(target, deed.Owner);
            }
        }
    }
}
