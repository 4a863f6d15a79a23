using vrk.core.account;

namespace vrk.core.chat;

/// <summary>A player, as messages name them.</summary>
public class ChatUserInfo
{
    [JsonName("accountID")]
    public AccountID AccountID { get; set; } = new(Guid.Empty);

    [JsonName("displayName")]
    public string DisplayName { get; set; } = "";
}
