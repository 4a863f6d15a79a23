using vrk.core.account;

namespace vrk.core.chat;

/// <summary>What players say to each other, one to one.</summary>
public interface IChatProvider
{
    /// <summary>Whether the player can talk.</summary>
    bool Initialized { get; }

    event Action<IPrivateChatMessage>? OnPrivateMessageReceived;

    event Action<IPrivateChatMessage>? OnPrivateMessageSent;

    /// <summary>Something hasn't arrived. The message says why.</summary>
    event Action<IPrivateChatMessage>? OnPrivateMessageError;

    /// <summary>What was said with somebody, the oldest first.</summary>
    /// <param name="otherAccountID">Who it was.</param>
    /// <param name="includingReplies">Whether also what the player has said.</param>
    /// <param name="purposeFilter">Only what had one of these purposes; none for everything.</param>
    IEnumerable<IPrivateChatMessage> GetPrivateMessageHistory(AccountID otherAccountID, bool includingReplies, params string[] purposeFilter);

    void SendPrivateMessage(AccountID recipientID, string message, string? purpose);
}
