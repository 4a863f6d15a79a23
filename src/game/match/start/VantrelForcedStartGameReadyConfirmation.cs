using vrk.core.match;

namespace vantrel.match.start;

/// <summary>The game is ready for a match that begins without the player's doing. It never comes from the server.</summary>
public sealed class VantrelForcedStartGameReadyConfirmation : NetworkMessageEvent
{
    [JsonName("gameID")]
    public GameID? GameID { get; set; }

    /// <summary>The match that the player had to leave for it; null if they were in none.</summary>
    [JsonName("forceEndedGameID")]
    public GameID? ForceEndedGameID { get; set; }
}
