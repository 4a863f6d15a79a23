namespace vrk.core.ui.space;

/// <summary>A piece of the user interface that has a size.</summary>
public interface IVRKElement : IGameObject
{
    /// <summary>In the element's own units.</summary>
    Vector3 Size { get; }
}
