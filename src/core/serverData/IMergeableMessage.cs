namespace vrk.core.serverData;

/// <summary>A message whose content can come in several parts.</summary>
public interface IMergeableMessage
{
    /// <summary>Makes one message of all parts, in their order. It can be called on any of them.</summary>
    NetworkMessageEvent MergeMessages(IEnumerable<NetworkMessageEvent> messages);
}
