/*
 * Transforms each target into a card picked by the index effect.Token from All of the deed's
 * source card, not from the target's own.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.plays;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

internal sealed class TurnInto : TouchEach<Effect.TurnInto>
{
    protected override Target TargetOf(Effect.TurnInto effect) => effect.Target;

    protected override void Touch(Match match, Deed deed, Effect.TurnInto effect, CardInPlay card) =>
        match.Transform(card, match.CardOf(deed.Source).All[effect.Token]);
}
