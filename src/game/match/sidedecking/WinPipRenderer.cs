using vantrel.match.state;

namespace vantrel.match.sidedecking;

/// <summary>Stands for one game that a player has won. There is one for each that they can win.</summary>
public sealed class WinPipRenderer : VersionedSubscriber<WinLossData>
{
    /// <summary>Whether it is the player, and not the opponent.</summary>
    [Authored]
    private bool player1;

    /// <summary>How many games they must have won, from 1.</summary>
    [Authored]
    private int round = 1;

    [Authored]
    private SceneObject pipToToggle = null!;

    protected override void dirtyUpdate()
    {
        var match = Finder.FindOrThrow<CurrentMatch>();
        var player = player1 ? match.Player1AccountID : match.Player2AccountID;
        pipToToggle.SetActive(player is not null && Model!.WinnerMap.GetValueOrDefault(player) >= round);
    }
}
