/*
 * Keeps private messages in one list per other account and tells listeners what was received, sent
 * or failed. OnStarted subscribes to the session and calls Request, which starts begin; that waits
 * for account and session, runs initialize, then sets Initialized. Incoming notices go through
 * take, while takeWaiting brings in unread ones from the notifications; both compose a message and
 * store it. The history is static, so it outlives this object and a reset, which only runs the
 * start-up again.
 */
using System.Collections;
using vrk.core.account;
using vrk.core.data;
using vrk.core.notifications;
using vrk.core.serverData;

namespace vrk.core.chat;

/// <summary>Has all that the player and others have said to each other since the program began. Games derive from it.</summary>
public class ChatProvider : DataProvider, IChatProvider, IAsyncData
{
    private const string errorMessage = "social.chat.message.receiver.offline";

    private static readonly PerPlayer<Dictionary<AccountID, List<IPrivateChatMessage>>> allMessagesByAccount = new(static () => []);

    private SessionProvider sessionProvider = null!;
    private AccountProvider account = null!;
    private IPrivateChatMessageEndorser? privateChatEndorser;
    /// <summary>
    /// True from Request until begin has finished, so that a second Request meanwhile starts
    /// nothing.
    /// </summary>
    private bool initializing;

    public event Action<IPrivateChatMessage>? OnPrivateMessageReceived;

    public event Action<IPrivateChatMessage>? OnPrivateMessageSent;

    public event Action<IPrivateChatMessage>? OnPrivateMessageError;

    protected AccountID localPlayerAccountID => account.Account.AccountID;

    /// <summary>
    /// An unknown account gives an empty result. With replies and no purposes the stored list
    /// itself is handed out, and it grows with later messages; otherwise FindAll makes a new one.
    /// With includingReplies false and one purpose, only what the other account sent for that
    /// purpose is left.
    /// </summary>
    public IEnumerable<IPrivateChatMessage> GetPrivateMessageHistory(AccountID otherAccountID, bool includingReplies, params string[] purposeFilter) =>
        !allMessagesByAccount.Value.TryGetValue(otherAccountID, out var all) ? []
        : includingReplies && purposeFilter.Length == 0 ? all
        : all.FindAll(message => (includingReplies || message.SenderID.Equals(otherAccountID))
            && (purposeFilter.Length == 0 || purposeFilter.Contains(message.Purpose)));

    /// <summary>
    /// Stores nothing itself: the message enters the history when the session reports it back and
    /// take finds the player as its sender.
    /// </summary>
    public void SendPrivateMessage(AccountID recipientID, string message, string? purpose)
    {
        var said = new PrivateChat { AccountID = recipientID, Message = message, Purpose = purpose };
        sessionProvider.Write(said);
        onSentOutgoingChatMessage(said);
    }

    public void Request()
    {
        if (Initialized || initializing)
        {
            return;
        }

        initializing = true;
        Finder.FindOrThrow(out account);
        Finder.TryFind(out privateChatEndorser);
        CommandUtil.Execute(begin());
    }

    protected override void OnStarted()
    {
        sessionProvider = SessionProvider.Find();
        sessionProvider.AddListener<NotifyPrivateChat>(take);
        sessionProvider.AddListener<SessionProvider.Disconnected>(reset);
        Request();
    }

    protected override void OnDestroyed() => onDestroy();

    protected virtual void onDestroy()
    {
    }

    /// <summary>What a game does once there are a session and an account.</summary>
    protected virtual IEnumerator? initialize() => null;

    /// <summary>The session has ended.</summary>
    protected virtual void reset()
    {
        // Both flags are cleared first, or Request would return at once.
        Initialized = initializing = false;

        // The next one comes by itself.
        Request();
    }

    protected virtual void onSentOutgoingChatMessage(PrivateChat said)
    {
    }

    protected void firePrivateMessageSentEvent(IPrivateChatMessage message) => OnPrivateMessageSent?.Invoke(message);

    private IEnumerator begin()
    {
        while (!account.Initialized || !sessionProvider.Initialized)
        {
            yield return null;
        }

        // Initialized stays false until the game's own steps have ended; the base has none and
        // returns null.
        yield return initialize();
        Initialized = true;
        initializing = false;
    }

    private void take(NotifyPrivateChat said)
    {
        if (!said.TargetWasOnline)
        {
            // The text is about to be replaced by the localized error, so the player's words are
            // saved first. This message goes to listeners only, not into the history.
            var lost = said.Message;
            said.Message = L.Localize(errorMessage, said.ToUserInfo.DisplayName);
            OnPrivateMessageError?.Invoke(compose(said, unread: false, lost));
        }
        else if (account.Initialized && said.UserInfo.AccountID.Equals(localPlayerAccountID))
        {
            // The player's own message is filed under the recipient, so both sides of a
            // conversation share one list.
            var message = compose(said, unread: false);
            store(said.ToUserInfo.AccountID, message);
            firePrivateMessageSentEvent(message);
        }
        else if (privateChatEndorser?.CanSeeMessagesFromAccount(said.UserInfo.AccountID) != false)
        {
            // Reached without an endorser too, since null differs from false; only a definite
            // refusal drops the message.
            var message = compose(said, unread: true);
            store(said.UserInfo.AccountID, message);
            OnPrivateMessageReceived?.Invoke(message);
        }
    }

    private static PrivateChatMessage compose(NotifyPrivateChat said, bool unread, string lost = "", DateTimeOffset? time = null)
    {
        var message = new PrivateChatMessage(said, unread) { Lost = lost, Time = time ?? Engine.Current.Host.Now };
        _ = new DataComposition(message);
        return message;
    }

    /// <summary>Takes what the player hasn't read yet, whenever and on whatever device it came. What they have read elsewhere is read here, too.</summary>
    /// <param name="isHeard">Whether they still want to hear somebody.</param>
    /// <param name="isRead">Whether they know something already that waits for more than to be read.</param>
    protected void takeWaiting(Func<AccountID, bool> isHeard, Func<NotificationID, bool> isRead)
    {
        if (!Finder.TryFind(out Notifications? notifications) || !notifications.Initialized)
        {
            return;
        }

        // Messages already taken from a notification, by its ID. They are skipped below, so
        // another call doesn't store them twice.
        var known = allMessagesByAccount.Value.Values.SelectMany(static all => all).OfType<PrivateChatMessage>()
            .Where(static message => message.KeptAs is not null).ToDictionary(static message => message.KeptAs!);

        foreach (var message in known.Values.Where(message => !message.Unread || !notifications.TryGet(message.KeptAs!, out _)))
        {
            message.Unread = false;
        }

        // ToArray takes a snapshot, so the loop doesn't depend on what Acknowledge does to the
        // notifications.
        foreach (var waiting in notifications.All.Where(one => one.Payload is NotifyPrivateChat && !known.ContainsKey(one.NotificationID)).ToArray())
        {
            var said = (NotifyPrivateChat)waiting.Payload!;

            if (isHeard(said.UserInfo.AccountID))
            {
                store(said.UserInfo.AccountID, compose(said, !isRead(waiting.NotificationID), time: said.SaidAt?.AsLocalTime));
            }
            else
            {
                notifications.Acknowledge(waiting);
            }
        }
    }

    /// <summary>Adds something to what was said with somebody.</summary>
    protected void store(AccountID other, IPrivateChatMessage message)
    {
        if (!allMessagesByAccount.Value.TryGetValue(other, out var all))
        {
            allMessagesByAccount.Value[other] = all = [];
        }

        // Kept in order of arrival, not sorted by Time: something said earlier but taken later
        // stands at the end.
        all.Add(message);
        markDirty();
    }

    /// <summary>Takes back what was never said.</summary>
    protected void remove(AccountID other, IPrivateChatMessage message) => allMessagesByAccount.Value.GetValueOrDefault(other)?.Remove(message);
}
