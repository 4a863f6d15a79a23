using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

/// <summary>Takes text, keywords and gifts, but no attachments. What is given later stays.</summary>
internal sealed class Silence : TouchEach<Effect.Silence>
{
    protected override Target TargetOf(Effect.Silence effect) => effect.Target;

    protected override void Touch(Match match, Deed deed, Effect.Silence effect, CardInPlay card)
    {
        card.IsSilenced = true;
        card.Gifts = card.GiftsThisTurn = default;
    }
}
