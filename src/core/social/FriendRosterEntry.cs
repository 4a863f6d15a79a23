using vrk.core.chat;

namespace vrk.core.social;

/// <summary>Somebody with whom the player has to do.</summary>
public sealed class FriendRosterEntry : ChatUserInfo
{
    [JsonName("status")]
    public FriendListStatus Status { get; set; }

    /// <summary>How they are now, by the name of that.</summary>
    [JsonName("presence")]
    public string? Presence { get; set; }
}
