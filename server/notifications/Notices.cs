using System.Text;
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.notifications;

/// <summary>
/// What players have to see once, wherever they are when it happens: rewards, invitations, results. Each is a message that waits
/// until its player's client has dealt with it.
/// </summary>
/// <remarks>In play the client's listeners hear what is inside as if it had come by itself, so nothing is ever sent both ways.</remarks>
internal sealed class Notices
{
    private readonly Sessions sessions;

    public Notices(Database database, Sessions sessions)
    {
        this.sessions = sessions;
        database.Run("""
            CREATE TABLE IF NOT EXISTS notifications (
                number INTEGER PRIMARY KEY AUTOINCREMENT,
                id TEXT NOT NULL UNIQUE,
                account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                payload TEXT NOT NULL)
            """);
        database.Run("CREATE INDEX IF NOT EXISTS notificationsByAccount ON notifications (account)");
    }

    /// <summary>Keeps the message for the player, and sends it as well if they play.</summary>
    /// <param name="account">Who has to see it.</param>
    /// <param name="message">Named like its class.</param>
    /// <param name="together">What the message is about, stored with it or not at all. If it throws, nobody hears anything.</param>
    /// <param name="id">By which the server can forget it by itself. Sent again it takes its own place.</param>
    public void Send(Account account, object message, Action? together = null, Guid? id = null) => account.Database.Together(() =>
    {
        together?.Invoke();
        var notification = Keep(account, message, id);
        account.Database.OnceStored(() => sessions.Of(account)?.Send(notification));
    });

    /// <summary>Has the message wait for an account that nobody plays yet, as situations need it.</summary>
    public static Notification Keep(Account account, object message, Guid? id = null)
    {
        var notification = new Notification(id ?? Guid.NewGuid(), Encoding.UTF8.GetString(Json.Write(Envelope.Of(message))));
        account.Database.Run(
            "INSERT OR REPLACE INTO notifications (id, account, payload) VALUES (?, ?, ?)", notification.NotificationID, account.Number, notification.Payload);
        return notification;
    }

    /// <summary>What waits for the player, the oldest first.</summary>
    public static Notification[] Of(Account account) =>
    [
        .. account.Database.Read(
            "SELECT id, payload FROM notifications WHERE account = ? ORDER BY number", row => new Notification(row.ID(0), row.Text(1)), account.Number),
    ];

    /// <summary>How many messages of a friend wait for the player.</summary>
    public static int CountOf(Account account, Account friend) => (int)account.Database.Read(
        "SELECT COUNT(*) FROM notifications WHERE account = ? AND payload ->> '$.value.userInfo.accountID' = ?",
        static row => row.Number(0),
        account.Number,
        friend.ID)[0];

    /// <summary>Only if it is the player's own.</summary>
    public static void Forget(Account account, Guid notification) =>
        account.Database.Run("DELETE FROM notifications WHERE account = ? AND id = ?", account.Number, notification);

    public static void ForgetAll(Account account) => account.Database.Run("DELETE FROM notifications WHERE account = ?", account.Number);
}
