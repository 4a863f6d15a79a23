using vrk.core.match;
using vrk.core.notifications;

namespace vantrel.tournaments.live;

/// <summary>A match waits for the player. It begins by itself when its time has come.</summary>
public abstract class SynchronousMatchReadyNotification : NetworkNotificationMessage
{
    [JsonName("GameID")]
    public GameID? GameID { get; set; }

    [JsonName("ForceStartAt")]
    public ZarnTime ForceStartAt { get; set; }

    /// <summary>Null if nobody knows.</summary>
    public abstract string? OpponentName { get; }

    /// <summary>What the server tells of the opponent under a name. What is missing or of another type is the default.</summary>
    public abstract T? GetOpponentMetaData<T>(string key);
}
