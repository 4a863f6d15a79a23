namespace vrk.core.zarnServer;

/// <summary>The base of the game server's messages. A message is named like its class.</summary>
[VrkJsonMessage]
public abstract class NetworkMessageEvent : VRKEvent
{
    public string MessageName => GetType().Name;

    public override string ToString() => MessageName;
}
