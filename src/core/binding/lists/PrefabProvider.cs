namespace vrk.core.binding.lists;

/// <summary>Chooses the template of the row for each data object.</summary>
public abstract class PrefabProvider : Component
{
    public abstract SubscriptionProvider? GetPrefabForData(DataComposition data);
}
