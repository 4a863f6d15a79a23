using vrk.core.data.composition;

namespace core.data.list;

/// <summary>Chooses the template of the row for each data object.</summary>
public abstract class PrefabProvider : Component
{
    public abstract SubscriptionProvider? GetPrefabForData(DataComposition data);
}
