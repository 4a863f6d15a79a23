namespace vrk.core.social.messages;

/// <summary>Asks somebody to be friends, by an e-mail address or a name with its number.</summary>
[VrkJsonMessage]
public sealed class CreateFriendInvitation(string displayName)
{
    [JsonName("displayName")]
    public string DisplayName => displayName;
}
