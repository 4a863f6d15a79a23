using System.Text.RegularExpressions;
using vantrel.social.friends;
using vrk.core.chat;

namespace vantrel.social.chat;

/// <summary>A line of a conversation, as the player sees it.</summary>
public sealed partial class VantrelChatMessage : DataComponent
{
    private readonly PrivateChatMessage originalChatMsg;

    /// <param name="message">What was said.</param>
    /// <param name="friendSource">Knows who has said it.</param>
    /// <param name="senderNameVisible">False for what nobody has said, but the game tells.</param>
    public VantrelChatMessage(PrivateChatMessage message, IFriendFactory friendSource, bool senderNameVisible)
    {
        originalChatMsg = message;
        SenderNameVisible = senderNameVisible;
        Outgoing = message.SenderID.Equals(friendSource.Self?.AccountID);
        var other = Outgoing
            ? friendSource.GetFriendByAccountID(message.RecipientID) ?? new Friend(message.RecipientUsername, message.RecipientID, Presence.Offline)
            : friendSource.GetFriendByAccountID(message.SenderID) ?? new Friend(message.SenderUsername, message.SenderID, Presence.Offline);
        Friend = other;
        (Sender, Recipient) = Outgoing ? (friendSource.Self, other) : (other, friendSource.Self);
        Message = WithoutMarks(message.Message);
    }

    /// <summary>When this device heard of it, in milliseconds since 1970.</summary>
    public long Timestamp => originalChatMsg.Time.ToUnixTimeMilliseconds();

    public DateTime TimestampAsLocalDateTime => DateTimeOffset.FromUnixTimeMilliseconds(Timestamp).LocalDateTime;

    public Friend? Recipient { get; }

    public Friend? Sender { get; }

    /// <summary>With whom the player talks.</summary>
    public Friend Friend { get; }

    /// <summary>Whether the player has said it themselves.</summary>
    public bool Outgoing { get; }

    public bool First { get; set; } = true;

    public bool Last { get; set; } = true;

    /// <summary>Without anything that could be taken for a mark.</summary>
    public string Message { get; }

    /// <summary>Null for what players write.</summary>
    public string? Purpose => originalChatMsg.Purpose;

    public bool SenderNameVisible { get; }

    /// <summary>Whether it says that something hasn't arrived.</summary>
    public bool HasFailed { get; init; }

    public bool Unread
    {
        get => originalChatMsg.Unread;
        set
        {
            originalChatMsg.Unread = value;

            if (!value && Purpose == Purposes.Deck && originalChatMsg.KeptAs is { } deck)
            {
                SentDecks.See(deck);
            }
        }
    }

    /// <summary>What only begins like a mark, as "&lt;3" does, is a part of the words.</summary>
    public static string WithoutMarks(string text) => marks().Replace(text, "");

    [GeneratedRegex(@"</?\p{L}[^>]*>")]
    private static partial Regex marks();
}
