namespace vrk.core.zarnServer.socket;

/// <summary>Hands out the messages of a bundle one by one.</summary>
internal sealed class MessageBundleReader(MessageBundleMessage bundle)
{
    private int index;

    public int Remaining => bundle.messages.Length - index;

    /// <summary>Null in the place of a message that this client does not know.</summary>
    public NetworkMessageEvent? Read() => bundle.messages[index++];
}
