namespace vrk.core.match.messages;

/// <summary>An entity is known by another identifier from now on.</summary>
public sealed class MapEntityID : GameMessage
{
    [JsonName("oldID")]
    public EntityID? OldID { get; set; }

    [JsonName("newID")]
    public EntityID? NewID { get; set; }

    public override string ToString() => $"[MapEntityID] OldID: {OldID}, NewID: {NewID}";
}
