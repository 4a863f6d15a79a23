using vrk.core.account;

namespace vrk.core.chat;

/// <summary>Something that somebody has said.</summary>
public interface IChatMessage
{
    AccountID SenderID { get; }

    string SenderUsername { get; }

    string Message { get; }

    /// <inheritdoc cref="PrivateChat.Purpose"/>
    string? Purpose { get; }

    bool Unread { get; set; }
}

/// <summary>Something that one player has said to another.</summary>
public interface IPrivateChatMessage : IChatMessage
{
    AccountID RecipientID { get; }

    string RecipientUsername { get; }
}
