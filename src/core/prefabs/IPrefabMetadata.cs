namespace vrk.core.prefabs;

/// <summary>By this a template says what it is for.</summary>
public interface IPrefabMetadata<MetaType>
{
    MetaType GetMetadata();
}
