namespace vrk.core.match.messages;

/// <summary>A deck was shuffled.</summary>
public sealed class Shuffled : GameMessage
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }
}
