using vantrel.cards;
using vantrel.match.state;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.hud;

/// <summary>Knows where each player's influence is shown, for effects that come out of it.</summary>
public sealed class PlayerInfluencePositionManager : Component
{
    [Authored]
    private PlayerHUDUnlockedRunesDisplay player1Runes = null!;

    [Authored]
    private PlayerHUDUnlockedRunesDisplay player2Runes = null!;

    /// <summary>How far from the camera the effects begin.</summary>
    [Authored]
    private float distance = 14;

    /// <param name="player">Whose it is.</param>
    /// <param name="color">Null for the first one.</param>
    /// <returns>In the world; null while the player has none of that colour.</returns>
    public Vector3? GetPlayerInfluencePosition(Player player, Colors? color)
    {
        var vial = (player == Player.Player1 ? player1Runes : player2Runes).GetVialRendererForColor(color);
        return vial.Exists() && vial.Object.ActiveInHierarchy && Camera.Main is var camera && camera.Exists()
            ? camera.ScreenToWorld(new Vector3(ScreenPoints.AreaOf(vial.Transform).Center, distance))
            : null;
    }
}
