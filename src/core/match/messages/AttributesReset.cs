namespace vrk.core.match.messages;

/// <summary>The player no longer knows what something is.</summary>
public sealed class AttributesReset : GameMessage
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    public override string ToString() => $"[AttributesReset] EntityID: {EntityID}";
}
