using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.state;

/// <summary>Has something in a match keep the attributes of another, of which it is a copy that only this client shows.</summary>
public sealed class CopiedAttributeData : VersionedDataComponent
{
    private readonly EntityComponent sourceEntity;
    private readonly BaseAttribute[] copiedAttributes;
    private readonly ulong[] cachedVersions;

    /// <param name="sourceEntity">The other one.</param>
    /// <param name="excluded">What the copy has for itself.</param>
    public CopiedAttributeData(EntityComponent sourceEntity, params IReadOnlyCollection<AttributeDefinition> excluded)
    {
        this.sourceEntity = sourceEntity;
        copiedAttributes = [.. sourceEntity.Where(attribute => excluded.All(definition => definition.Key != attribute.Name))];
        cachedVersions = Array.ConvertAll(copiedAttributes, static attribute => attribute.Version);
    }

    public override ulong Version => copiedAttributes.Aggregate(0UL, static (sum, attribute) => sum + attribute.Version);

    /// <summary>Takes over what has changed.</summary>
    /// <returns>False if it belongs to nothing in a match yet.</returns>
    public bool UpdateChangedAttributes()
    {
        if (Composition?.TryGetOne<EntityComponent>() is not { } copy)
        {
            return false;
        }

        for (var i = 0; i < copiedAttributes.Length; i++)
        {
            if (copiedAttributes[i].Version != cachedVersions[i])
            {
                copy.ModifyAttribute(copiedAttributes[i]);
                cachedVersions[i] = copiedAttributes[i].Version;
            }
        }

        return true;
    }

    public override string ToString() => $"[{nameof(CopiedAttributeData)}\n  Source Entity: {sourceEntity.EntityID}]";
}
