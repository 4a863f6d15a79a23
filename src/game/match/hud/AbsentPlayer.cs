/*
 * Turns the session's disconnect and reconnect messages into an AbsenceDisplay, held by a context
 * object that bears this class's name. The object exists from the one message to the other, or
 * until this component is destroyed.
 */
using vantrel.context;
using vrk.core.match.messages;

namespace vantrel.match.hud;

/// <summary>Has the sentence on the board say who is away, and how long the match waits for them.</summary>
public sealed class AbsentPlayer : Component
{
    private SessionProvider session = null!;

    protected override void OnStarted()
    {
        session = SessionProvider.Find();
        session.AddListener<PlayerDisconnected>(show);
        session.AddListener<PlayerReconnected>(forget);
    }

    protected override void OnDestroyed()
    {
        forget();

        // The session is still null if OnStarted never ran.
        if (session.Exists())
        {
            session.RemoveListener<PlayerDisconnected>(show);
            session.RemoveListener<PlayerReconnected>(forget);
        }
    }

    private static void show(PlayerDisconnected message)
    {
        // A repeated message replaces the display, so that its countdown starts over.
        forget();
        ContextObjectUtil.CreateContextObject(nameof(AbsentPlayer)).Add(new AbsenceDisplay(message));
    }

    private static void forget() => ContextObjectUtil.CleanupContextObject(nameof(AbsentPlayer), warnIfMissing: false);
}
