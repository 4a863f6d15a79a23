using vantrel.match.messages;
using vantrel.match.state;
using vantrel.server;
using vrk.core.networking;
using vrk.core.zarnServer;

namespace vantrel.testing;

public static class LocalServerExtensions
{
    /// <summary>Has a game use a local server for everything, before it starts. It signs in the guest of this device, who isn't asked for anything.</summary>
    public static void Connect(this HeadlessGame game, LocalServer server)
    {
        game.Host.Options["gatewayPort"] = $"{server.GatewayPort}";
        game.Host.Options["webServices"] = server.WebAddress;
        game.Host.Options["controlKey"] = server.ControlKey ?? "";
        game.Host.Options["ownerKey"] = server.OwnerKey ?? "";
        game.Host.Options["skipOpening"] = "true";
        game.Engine.Preferences.SetInt("autoLoginGuest", 1);
        LocalAuthority.Trust(server.Authority);
        game.IsAnswerDue = () => server.IsAboutToAnswer();
    }

    /// <summary>What went wrong on either side. Where many tests run at once, reading a message may take its time, and games tell the server of that.</summary>
    public static IReadOnlyList<string> Faults(this LocalServer server) =>
        [.. server.Complaints.Where(static complaint => !complaint.Contains(": Deserializing ", StringComparison.Ordinal))];

    /// <summary>
    /// Whether the game of this thread may hear more at any moment, because of what it has said. Not if the server keeps it waiting on
    /// purpose.
    /// </summary>
    public static bool IsAboutToAnswer(this LocalServer server)
    {
        if (!Finder.TryFind(out SessionProvider? provider) || provider is not { Initialized: true, Reconnecting: false, SessionID: { } id }
            || server.SessionOf((Guid)id) is not { Misbehaviour: { Silent: false, Delay.Ticks: 0 } } session)
        {
            return false;
        }

        // What has arrived there is being answered, and once nothing is, the answer has arrived here.
        return !provider.Session.IsQuiet || session.IsBusy || !provider.Session.IsQuiet;
    }

    /// <summary>Whoever has followed a match knows as much as one who comes anew. Only while the match waits for that player.</summary>
    /// <exception cref="MatchDifferenceException">They don't.</exception>
    public static void RequireSame(this LocalServer server, string username, SelectionTimeline known)
    {
        var (state, record) = server.DescribeMatch(username);
        var newcomer = new SelectionTimeline(known.GameID, known.Self);
        newcomer.Initialize(JSON.Deserialize<VantrelSerializedGameState>(state)!);
        MatchDifferenceException.ThrowUnlessSame(
            MatchDescription.Of(known.Entities!), MatchDescription.Of(newcomer.Entities!), "The client knows something else than the server.", record);
    }
}
