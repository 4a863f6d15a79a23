using vrk.core.data.JSON;

namespace vrk.core.zarnServer.authentication.messages.outgoing;

/// <summary>Plays as the guest of a device.</summary>
[VrkJsonMessage]
public sealed class AuthenticateGASGuest(string uniqueID)
{
    [JsonName("uniqueID")]
    public string UniqueID => uniqueID;
}
