using vrk.core.json;

namespace vrk.core.notifications;

/// <summary>Carries another message, which stays with the server until the player has seen it.</summary>
public sealed class Notification : NetworkMessageEvent
{
    [JsonName("payload")]
    public string payload
    {
        get;
        set
        {
            field = value;
            Payload = JSON.Deserialize(value) as NetworkMessageEvent;
        }
    } = "";

    /// <summary>Null if this client does not know the message.</summary>
    public NetworkMessageEvent? Payload { get; private set; }
}
