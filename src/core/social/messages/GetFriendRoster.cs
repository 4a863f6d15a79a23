namespace vrk.core.social.messages;

/// <summary>Asks for everybody with whom the player has to do.</summary>
[VrkJsonMessage]
public sealed class GetFriendRoster;
