/*
 * Adds the gift's strength, health and joined keywords to the card it is handed; the effect says
 * whether for this turn only.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

internal sealed class Give : TouchEach<Effect.Give>
{
    protected override Target TargetOf(Effect.Give effect) => effect.Target;

    protected override void Touch(Match match, Deed deed, Effect.Give effect, CardInPlay card) =>
        card.Give(effect.Gift.Strength, effect.Gift.Health, effect.Gift.Keywords.Together(), effect.ThisTurnOnly);
}
