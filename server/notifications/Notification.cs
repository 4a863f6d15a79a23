namespace vantrel.server.notifications;

/// <summary>A message that waits with the server until the player's client has dealt with it.</summary>
/// <param name="Payload">The message as text, in its envelope.</param>
internal sealed record Notification(Guid NotificationID, string Payload)
{
    public string NotificationType { get; } = "Normal";
}
