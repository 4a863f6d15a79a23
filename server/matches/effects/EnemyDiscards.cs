/*
 * Makes the other player, whose seat is 1 minus the owner's, discard cards at random.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.effects;

/// <summary>Chance chooses the cards.</summary>
internal sealed class EnemyDiscards : EffectRule<Effect.EnemyDiscards>
{
    protected override bool CanDoSomething(Match match, Deed deed, Effect.EnemyDiscards effect) => match.Players[1 - deed.Owner].Hand.Count > 0;

    protected override void Do(Match match, Deed deed, Effect.EnemyDiscards effect, IReadOnlyList<Entity>[] targets)
    {
        // Shuffling a copy leaves the order of the hand itself alone. If it holds fewer cards than
        // asked for, all go.
        List<Entity> hand = [.. match.Players[1 - deed.Owner].Hand];
        match.Dice.Shuffle(hand);
        match.Discard(1 - deed.Owner, [.. hand.Take(effect.Cards)]);
    }
}
