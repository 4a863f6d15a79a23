namespace vrk.core.prefabs;

/// <summary>Stands on a template and says what it is for.</summary>
public class PrefabByFlavorMetadata : Component, IPrefabMetadata<PrefabFlavorsMetaData>, IGameObject
{
    [Authored]
    private PrefabFlavorsMetaData metadata;

    public virtual PrefabFlavorsMetaData GetMetadata() => metadata;
}
