using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

/// <summary>Takes text, keywords and gifts, but no attachments. What is given later stays.</summary>
internal sealed class Silence : TouchEach<Effect.Silence>
{
    /// <summary>
    /// Lost only if nothing would change. A silenced card that was given +1/+1 afterwards can be
    /// silenced again, as its Gifts are no longer default.
    /// </summary>
    public override bool IsLostOn(Match match, CardInPlay card) =>
        (card.IsSilenced || card.Printed is { Card.Abilities.Count: 0, Keywords: Keywords.None }) && card.Gifts == default && card.GiftsThisTurn == default;

    protected override Target TargetOf(Effect.Silence effect) => effect.Target;

    protected override void Touch(Match match, Deed deed, Effect.Silence effect, CardInPlay card)
    {
        card.IsSilenced = true;
        // Cleared once, not blocked, so later gifts add up again in Bonuses.
        card.Gifts = card.GiftsThisTurn = default;
    }
}
