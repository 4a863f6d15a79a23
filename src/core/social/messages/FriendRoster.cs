namespace vrk.core.social.messages;

/// <summary>Everybody with whom the player has to do.</summary>
public sealed class FriendRoster : NetworkMessageEvent
{
    [JsonName("roster")]
    public FriendRosterEntry[] Roster { get; set; } = [];
}
