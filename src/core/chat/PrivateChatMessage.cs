using vrk.core.account;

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
    }

    public AccountID SenderID => senderID;

    public string SenderUsername => senderUsername;

    public AccountID RecipientID => recipientID;

    public string RecipientUsername => recipientUsername;

    public string Message => message;

    public string? Purpose => purpose;

    public bool TargetWasOnline => targetWasOnline;

    /// <summary>When this device heard of it.</summary>
    public DateTimeOffset Time { get; private init; } = Engine.Current.Host.Now;

    /// <summary>In a message that says that words haven't arrived: these.</summary>
    public string Lost { get; init; } = "";

    public bool Unread
    {
        get => unread;
        set
        {
            unread = value;
            markDirty();
        }
    }

    public override DataComponent Clone() =>
        new PrivateChatMessage(senderID, senderUsername, recipientID, recipientUsername, message, unread, purpose, targetWasOnline)
        {
            Time = Time,
            Lost = Lost,
        };
}
