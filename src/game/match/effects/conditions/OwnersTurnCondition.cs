using vantrel.cards.data;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it is the turn of the player who controls it, as far as that has been shown.</summary>
public sealed class OwnersTurnCondition : EffectCondition
{
    private AnimationMatchData match = null!;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        match.ActivePlayer.Value is { } active && entity.TryGetOne<EntityInPlayData>()?.Controller?.OwningPlayerID == active;

    protected override void OnStarted() => match = AnimationMatchData.Find();
}
