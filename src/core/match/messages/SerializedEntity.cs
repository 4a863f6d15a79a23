using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vrk.core.match.messages;

/// <summary>An entity and all below it, as the server describes the state of a game.</summary>
public sealed class SerializedEntity
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    [JsonName("parentID")]
    public EntityID? ParentID { get; set; }

    [JsonName("owningPlayerID")]
    public AccountID? OwningPlayerID { get; set; }

    /// <summary>The server's name for the kind of entity.</summary>
    [JsonName("entityName")]
    public string? EntityName { get; set; }

    [JsonName("archetypeID")]
    public ArchetypeID? ArchetypeID { get; set; }

    /// <summary>Null while the player may not know what the entity is.</summary>
    [JsonName("attributes")]
    public ReadOnlyAttributes? Attributes { get; set; }

    [JsonName("children")]
    public SerializedEntity[]? Children { get; set; }

    public bool Introduced => Attributes is not null;

    public override string ToString() => $"{GetType().FullName} ({EntityName}, {EntityID})";
}
