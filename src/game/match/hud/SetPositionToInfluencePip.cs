using vantrel.cards;
using vantrel.match.effects.targeted;
using vantrel.match.state;

namespace vantrel.match.hud;

/// <summary>Has an ability begin where a player's influence is shown.</summary>
public sealed class SetPositionToInfluencePip : TargetEffectOverrides
{
    [Authored]
    private Player player;

    [Authored]
    private Colors pipColor;

    private PlayerInfluencePositionManager? influencePositions;

    protected override void OnFrame() =>
        SourcePositionOverride = influencePositions.Exists() || Finder.TryFind(out influencePositions) ? influencePositions.GetPlayerInfluencePosition(player, pipColor) : null;
}
