using System.Text;
using System.Text.Json.Serialization;
using vantrel.server.wire;

namespace vantrel.server.notifications;

/// <summary>A message that waits with the server until the player's client has dealt with it.</summary>
/// <param name="Payload">The message as text, in its envelope.</param>
internal sealed record Notification(Guid NotificationID, string Payload)
{
    public string NotificationType { get; } = "Normal";

    /// <summary>The message's. What it says can be between friends, and nobody else's.</summary>
    [JsonIgnore]
    public string Name => Envelope.Open(Encoding.UTF8.GetBytes(Payload)).Name;
}
