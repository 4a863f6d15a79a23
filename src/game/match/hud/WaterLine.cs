using vantrel.match.state;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;

namespace vantrel.match.hud;

/// <summary>Where words stand on the water between the players. Whoever attacks steps towards it, from above or below.</summary>
internal static class WaterLine
{
    /// <summary>How much room they make for attackers, in units of the canvas.</summary>
    private const float stepAside = 20;

    /// <summary>Seen from the middle of the water.</summary>
    public static Vector2 Place => new(0, findStep() * stepAside);

    private static int findStep()
    {
        if (!Finder.TryFind(out AnimationMatchData? match) || !match.Initialized || match.ActiveSide is not { } side)
        {
            return 0;
        }

        return side == Player.Player2 ? -1
            : Finder.TryFind(out Selection? selection) && selection.CurrentOffer is MultipleSelectionWithTargetsNode ? 1
            : 0;
    }
}
