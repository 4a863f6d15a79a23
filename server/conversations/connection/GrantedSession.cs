using System.Globalization;
using vantrel.server.quests;
using vantrel.server.sessions;

namespace vantrel.server.conversations.connection;

/// <summary>The client has its session, or has it back.</summary>
/// <param name="ServerTime">In milliseconds since 1970.</param>
/// <param name="Session">What the client shows to go on with the session on another connection.</param>
internal sealed record GrantedSession(string Version, long ServerTime, Dictionary<string, string> Options, string Session)
{
    public static GrantedSession For(Session session)
    {
        var settings = session.Server.Settings;
        return new GrantedSession(LocalServer.GameVersion, session.Server.Time.GetUtcNow().ToUnixTimeMilliseconds(), new()
        {
            ["ackAllRequests"] = flag(settings.Acknowledges),
            ["ReconnectEnabled"] = flag(settings.AllowsReconnecting),

            // What a client did not acknowledge is repeated when it reconnects, and it may have that already.
            ["DropDuplicateReads"] = flag(settings.AllowsReconnecting),
            ["ReconnectAttemptDuration"] = ((int)settings.ReconnectDuration.TotalMilliseconds).ToString(CultureInfo.InvariantCulture),

            // Otherwise clients let players confirm any deck.
            ["deckValidationEnabled"] = flag(true),
            ["daysBetweenThemeDeckGrants"] = $"{Quests.DaysBetweenDecks}",

            // Ranks are known as soon as a tournament is over.
            ["leaderboardBuffer"] = "0",
        }, session.Token);

        static string flag(bool set) => set ? "true" : "false";
    }
}
