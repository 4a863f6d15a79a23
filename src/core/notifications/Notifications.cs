using System.Diagnostics.CodeAnalysis;
using vrk.core.serverData;

namespace vrk.core.notifications;

/// <summary>
/// What the server wants the player to see once: rewards, invitations, results. Each waits here, in this session or the next, until
/// the feature that shows it acknowledges it.
/// </summary>
[LoadedAtSignIn(First = true)]
public sealed class Notifications : Component, IAsyncData, IVersionedModel
{
    private INotificationsSource? source;

    public bool Initialized => source is { Initialized: true };

    /// <summary>The oldest first. An error before the player has signed in.</summary>
    public IReadOnlyList<Notification> All => Source.All;

    public ulong Version => source?.Version ?? 0;

    private INotificationsSource Source => source ?? throw new InvalidOperationException("Notifications not initialized!");

    public static Notifications Find() => Finder.FindOrThrow<Notifications>();

    /// <summary>Called once, before the player signs in.</summary>
    public void SetSource(INotificationsSource newSource) => source = newSource;

    public void Request() => Source.Request();

    public bool TryGet(NotificationID id, [NotNullWhen(true)] out Notification? notification)
    {
        notification = All.FirstOrDefault(held => id.Equals(held.NotificationID));
        return notification is not null;
    }

    /// <summary>The first that carries a message of the type.</summary>
    public bool TryGet<T>([NotNullWhen(true)] out Notification? notification)
    {
        notification = All.FirstOrDefault(static held => held.Payload is T);
        return notification is not null;
    }

    /// <summary>False if it doesn't wait any more.</summary>
    public bool Acknowledge(NotificationID id) => acknowledge(All.FirstOrDefault(held => id.Equals(held.NotificationID)));

    /// <summary>False if no notification that waits carries this very message, however equal another one is.</summary>
    public bool Acknowledge(object payload) => acknowledge(All.FirstOrDefault(held => ReferenceEquals(held.Payload, payload)));

    public void Acknowledge(Notification notification) => Source.Acknowledge(notification);

    public void AcknowledgeAll() => Source.AcknowledgeAll();

    private bool acknowledge(Notification? notification)
    {
        if (notification is null)
        {
            return false;
        }

        Acknowledge(notification);
        return true;
    }
}
