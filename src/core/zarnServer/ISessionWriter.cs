namespace vrk.core.zarnServer;

/// <summary>Sends messages to the game server.</summary>
public interface ISessionWriter
{
    void Write(object message);

    /// <summary>Sends a message that consists of its name.</summary>
    void WriteSimpleMessage(string messageName);
}
