using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

/// <summary>It can attack and block at once, whatever kept it from that.</summary>
internal sealed class Ready : TouchEach<Effect.Ready>
{
    protected override Target TargetOf(Effect.Ready effect) => effect.Target;

    protected override void Touch(Match match, Deed deed, Effect.Ready effect, CardInPlay card)
    {
        card.IsExerted = card.IsNew = card.HasAttacked = false;
        card.StunnedTurns = 0;
    }
}
