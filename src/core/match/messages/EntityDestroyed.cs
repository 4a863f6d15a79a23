namespace vrk.core.match.messages;

/// <summary>Something is no longer there, with all below it.</summary>
public sealed class EntityDestroyed : GameMessage
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    public override string ToString() => $"[EntityDestroyed] EntityID: {EntityID}";
}
