/*
 * Gives the deed's owner health, armor or power, in an amount that is counted from the match when
 * it is carried out.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.effects;

internal sealed class Gain : EffectRule<Effect.Gain>
{
    protected override bool CanDoSomething(Match match, Deed deed, Effect.Gain effect) => match.Count(effect.Amount, deed) > 0;

    protected override void Do(Match match, Deed deed, Effect.Gain effect, IReadOnlyList<Entity>[] targets)
    {
        var player = match.Players[deed.Owner];
        var amount = match.Count(effect.Amount, deed);

        switch (effect.Resource)
        {
            case Resource.Health:
                // Health goes through the match together with its Cure, while the others are added
                // to the player directly.
                match.GainHealth(deed.Owner, amount, new Cure(deed.Source, deed.Owner, amount));
                break;
            case Resource.Armor:
                player.Armor += amount;
                break;
            default:
                // Both rise, so the gain can be spent at once: 2 of 3 becomes 3 of 4.
                player.MaxPower += amount;
                player.Power += amount;
                break;
        }
    }
}
