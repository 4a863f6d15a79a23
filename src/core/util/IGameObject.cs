namespace vrk.core.util;

/// <summary>Something that stands for a scene object. Components that implement it need not write the members themselves.</summary>
public interface IGameObject
{
    SceneObject gameObject => ((Component)this).Object;

    Transform transform => gameObject.Transform;
}
