/*
 * Only marks the card as doomed; it is not taken out of play at this point.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

/// <summary>Units die, attachments and sites break.</summary>
internal sealed class Kill : TouchEach<Effect.Kill>
{
    protected override Target TargetOf(Effect.Kill effect) => effect.Target;

    protected override void Touch(Match match, Deed deed, Effect.Kill effect, CardInPlay card) => card.IsDoomed = true;
}
