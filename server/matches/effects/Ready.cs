using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

/// <summary>It can attack and block, whatever kept it from that. But a turn has one attack only.</summary>
internal sealed class Ready : TouchEach<Effect.Ready>
{
    protected override Target TargetOf(Effect.Ready effect) => effect.Target;

    protected override void Touch(Match match, Deed deed, Effect.Ready effect, CardInPlay card)
    {
        card.IsNew = card.HasAttacked = false;
        card.StunnedTurns = 0;
    }
}
