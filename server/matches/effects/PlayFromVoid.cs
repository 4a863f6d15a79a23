/*
 * Brings the chosen cards from the owner's void into play under the same owner.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.effects;

/// <summary>Into play, at no cost.</summary>
internal sealed class PlayFromVoid : EffectRule<Effect.PlayFromVoid>
{
    protected override IReadOnlyList<Target> TargetsOf(Effect.PlayFromVoid effect) => [effect.Target];

    protected override void Do(Match match, Deed deed, Effect.PlayFromVoid effect, IReadOnlyList<Entity>[] targets)
    {
        foreach (var card in targets[0])
        {
            // Taken out first, or the card would be in the void and in play at once.
            match.Players[deed.Owner].Void.Remove(card);
            match.Arrive(card, deed.Owner, Place.Void);
        }
    }
}
