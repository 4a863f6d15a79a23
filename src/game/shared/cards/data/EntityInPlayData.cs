using vrk.core.data.composition;
using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>Whose side a card of a match is on.</summary>
public sealed class EntityInPlayData : DataComponent
{
    /// <summary>The entity of the player who controls it; null if nobody does.</summary>
    public EntityID? ControllingPlayer { get; set; }

    public static EntityInPlayData? Get(DataComposition composition) => composition.TryGetOne<EntityInPlayData>();
}
