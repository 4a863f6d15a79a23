using vrk.core.account;

namespace vrk.core.match.messages;

/// <summary>There is something new, of which nothing else is known yet.</summary>
public sealed class EntityAdded : GameMessage
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    [JsonName("owningPlayerID")]
    public AccountID? OwningPlayerID { get; set; }

    [JsonName("parentEntityID")]
    public EntityID? ParentEntityID { get; set; }

    public override string ToString() => $"[EntityAdded] EntityID: {EntityID}, OwningPlayerID: {OwningPlayerID}, ParentEntityID: {ParentEntityID}";
}
