using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it is on the side of the player, or on that of the opponent. Nothing is until the player is known.</summary>
public sealed class OwnershipEffectCondition : EffectCondition
{
    [Authored]
    private bool playerOne = true;

    private AnimationMatchData match = null!;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        match.Player1Entity is { } player && EntityUtil.ControlledBy(entity, player) == playerOne;

    protected override void OnStarted() => match = AnimationMatchData.Find();
}
