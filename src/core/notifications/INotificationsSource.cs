namespace vrk.core.notifications;

/// <summary>Has the notifications that wait for the player, and tells the server which they have seen.</summary>
public interface INotificationsSource : IVersionedModel
{
    /// <summary>Whether the server has told what waits. All else but <see cref="Request"/> is an error before.</summary>
    bool Initialized { get; }

    /// <summary>The oldest first.</summary>
    IReadOnlyList<Notification> All { get; }

    void Acknowledge(Notification notification);

    void AcknowledgeAll();

    /// <summary>Asks for what waits, unless it is known.</summary>
    void Request();
}
