using vantrel.cards.archetypes;
using vrk.core.account;
using vrk.core.diagnostics;
using vrk.core.networking;
using vrk.core.services;
using vrk.core.zarnServer;
using vrk.engine.drawing;

namespace vantrel.diagnostics;

/// <summary>
/// Tells the player on every screen who they are and how well the game runs, and that the line is broken while the session looks
/// for another one.
/// </summary>
public sealed class SessionCorner : Component
{
    /// <summary>In seconds.</summary>
    private const float pause = 0.5f;

    [Authored]
    private FPSTracker frames = null!;

    /// <summary>Shows while the player is signed in.</summary>
    [Authored]
    private SceneObject corner = null!;

    [Authored]
    private Text account = null!;

    [Authored]
    private Text figures = null!;

    /// <summary>Shows while the line is broken.</summary>
    [Authored]
    private SceneObject broken = null!;

    private (ulong Account, int Latency, int Frames, ulong Texts) shown;
    private float elapsed = pause;

    protected override void OnFrame()
    {
        elapsed += Time.UnscaledDelta;

        if (elapsed >= pause)
        {
            elapsed = 0;
            update();
        }
    }

    private void update()
    {
        var session = SessionProvider.Find();
        var accounts = AccountProvider.Find();
        var isSignedIn = session.Initialized && accounts.Initialized;
        corner.SetActive(isSignedIn);
        broken.SetActive(isSignedIn && session.Session.Reconnecting);

        if (!isSignedIn)
        {
            return;
        }

        var player = accounts.Account;
        var latency = Math.Max(0, Finder.FindOrThrow<NetworkStatusProvider>().LatencyAverage);
        var now = (accounts.Version + player.Version, latency, frames.CurrentFps, L.Version);

        if (now != shown)
        {
            shown = now;
            account.Value = player.GetAttribute(VantrelAttributes.ScreenName).Value ?? player.Username;
            figures.Value = L.LT("session.figures", latency, frames.CurrentFps);
        }
    }
}
