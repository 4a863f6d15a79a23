using vrk.core.data.providers;
using vrk.core.zarnServer;

namespace vrk.core.session;

/// <summary>
/// The one door to the game server. Listeners get the messages of their type and of types derived from it. They are held
/// weakly, and the last added is called first.
/// </summary>
public class SessionProvider : DataProvider
{
    private readonly EventHandlers handlers = new();

    /// <summary>The session; an error if there is none.</summary>
    public virtual AsyncZarnSession Session => throw new InvalidOperationException("Session not initialized.");

    /// <summary>A message that consists of its name.</summary>
    public static IReadOnlyDictionary<string, object?> GenerateSimpleMessage(string messageName) =>
        new OrderedDictionary<string, object?> { ["name"] = messageName, ["value"] = null };

    public void AddListener<T>([HeldWeakly] Action callback)
        where T : VRKEvent => handlers.AddHandler(typeof(T), callback, withParam: false);

    public void AddListener<T>([HeldWeakly] Action<T> callback)
        where T : VRKEvent => handlers.AddHandler(typeof(T), callback, withParam: true);

    public void RemoveListener<T>(Action callback)
        where T : VRKEvent => handlers.RemoveHandler(typeof(T), callback, withParam: false);

    public void RemoveListener<T>(Action<T> callback)
        where T : VRKEvent => handlers.RemoveHandler(typeof(T), callback, withParam: true);

    /// <summary>Sends a message. Only while there is a session.</summary>
    public virtual void Write(object message) => throw new InvalidOperationException("Session not initialized.");

    public virtual void WriteSimpleMessage(string messageName) => Write(GenerateSimpleMessage(messageName));

    /// <summary>Gives the listeners a message as if it had come from the server. That needs no session.</summary>
    /// <param name="message">The message.</param>
    /// <param name="sanitize">Whether they get a copy, made as if the message had travelled.</param>
    public void DispatchOfflineMessage(VRKEvent message, bool sanitize = true) =>
        dispatch(sanitize ? (VRKEvent)JSON.Deserialize(JSON.ToJSON(message))! : message);

    /// <summary>Ends the session, if there is one. The listeners hear of it in a later frame.</summary>
    public virtual void Terminate(ZarnSession.DisconnectReasons reason = ZarnSession.DisconnectReasons.Error)
    {
    }

    protected void dispatch(VRKEvent message) => handlers.DispatchEvent(message);

    /// <summary>There is a session now.</summary>
    public sealed class Connected : VRKEvent;

    /// <summary>The session has ended.</summary>
    public sealed class Disconnected : VRKEvent
    {
        public ZarnSession.DisconnectReasons Reason { get; init; }
    }
}
