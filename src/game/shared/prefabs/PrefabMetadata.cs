using vrk.core.prefabs;

namespace vantrel.prefabs;

/// <summary>Stands on a template and says in which situations it is used.</summary>
public sealed class PrefabMetadata : Component, IPrefabMetadata<MetaData>, IGameObject
{
    [Authored]
    private MetaData metadata = new([]);

    public MetaData GetMetadata() => metadata;
}
