namespace vrk.core.animation;

/// <summary>Whether what follows the path on its object can be seen. The path's clip writes it too.</summary>
public sealed class PathVisibility : Component
{
    private Path? path;

    [Authored]
    public bool Visible { get; set; } = true;

    public bool GetVisibleAtTime(float time)
    {
        path = path.Exists() ? path : this.GetComponentOrThrow<Path>();
        path.SetTime(time);
        return Visible;
    }
}
