using vrk.core.account;
using vrk.core.notifications;

namespace vrk.core.chat;

/// <inheritdoc/>
public sealed class PrivateChatMessage(
    AccountID senderID, string senderUsername, AccountID recipientID, string recipientUsername, string message, bool unread, string? purpose,
    bool targetWasOnline)
    : VersionedDataComponent, IPrivateChatMessage
{
    private bool unread = unread;

    public PrivateChatMessage(NotifyPrivateChat said, bool unread)
        : this(
            said.UserInfo.AccountID,
            said.UserInfo.DisplayName,
            said.ToUserInfo.AccountID,
            said.ToUserInfo.DisplayName,
            said.Message,
            unread,
            said.Purpose,
            said.TargetWasOnline)
    {
        KeptAs = said.Notification is { } notification ? new(notification.ID) : null;
    }

    public AccountID SenderID => senderID;

    public string SenderUsername => senderUsername;

    public AccountID RecipientID => recipientID;

    public string RecipientUsername => recipientUsername;

    public string Message => message;

    public string? Purpose => purpose;

    public bool TargetWasOnline => targetWasOnline;

    /// <summary>When this device heard of it, or when it was said if nobody was there to read it.</summary>
    public DateTimeOffset Time { get; init; } = Engine.Current.Host.Now;

    /// <summary>
    /// The notification by which the server keeps it: words until the player has read them, all else until whoever shows it acknowledges that. Null for
    /// what nobody keeps.
    /// </summary>
    public NotificationID? KeptAs { get; private init; }

    /// <summary>In a message that says that words haven't arrived: these.</summary>
    public string Lost { get; init; } = "";

    public bool Unread
    {
        get => unread;
        set
        {
            unread = value;
            markDirty();

            if (!value && purpose is null && KeptAs is not null && Finder.TryFind(out Notifications? notifications) && notifications.Initialized)
            {
                notifications.Acknowledge(KeptAs);
            }
        }
    }

    public override DataComponent Clone() =>
        new PrivateChatMessage(senderID, senderUsername, recipientID, recipientUsername, message, unread, purpose, targetWasOnline)
        {
            Time = Time,
            KeptAs = KeptAs,
            Lost = Lost,
        };
}
