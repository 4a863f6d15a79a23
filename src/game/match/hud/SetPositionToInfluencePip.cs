using vantrel.cards;
using vantrel.match.effects.targeted;
using vantrel.match.state;

namespace vantrel.match.hud;

/// <summary>Has an ability begin where a player's influence is shown.</summary>
public sealed class SetPositionToInfluencePip : TargetEffectOverrides
{
    [Authored]
    private Player player;

    /// <summary>Any if it isn't set.</summary>
    [Authored]
    private Colors? pipColor;

    private PlayerInfluencePositionManager? influencePositions;

    /// <summary>The ability begins at once.</summary>
    protected override void OnCreated() => find();

    protected override void OnFrame() => find();

    private void find() =>
        SourcePositionOverride = influencePositions.Exists() || Finder.TryFind(out influencePositions)
            ? influencePositions.GetPlayerInfluencePosition(player, pipColor)
            : null;
}
