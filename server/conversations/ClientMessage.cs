using System.Collections.Frozen;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations;

/// <summary>
/// A message of the client, and what the server does about it. The class has the message's name and members; writing it is
/// all it takes to add a conversation. Most derive from <see cref="Request"/>.
/// </summary>
internal abstract class ClientMessage
{
    private static readonly FrozenDictionary<string, Type> known = Parts.Types<ClientMessage>().ToFrozenDictionary(type => type.Name);

    /// <summary>When the client may send it.</summary>
    public abstract Stage Stage { get; }

    /// <summary>Whether it holds what must not be shown in a log.</summary>
    public virtual bool IsSecret => false;

    /// <summary>None if there is no such class.</summary>
    public static ClientMessage? Read(string name, ReadOnlyMemory<byte> value) =>
        known.TryGetValue(name, out var type) ? (ClientMessage)Json.Read(name, value, type) : null;

    /// <summary>One message of a session at a time. Throw <see cref="RefusedException"/> for what cannot be done.</summary>
    public abstract void Answer(Session session);

    /// <summary>The message that tells the client that its request failed, or none if there is no such message.</summary>
    public virtual object? Refuse(string reason) => null;
}
