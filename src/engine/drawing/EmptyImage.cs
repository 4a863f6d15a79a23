namespace vrk.engine.drawing;

/// <summary>Shows nothing, and is met by pointers all the same.</summary>
public sealed class EmptyImage : Visual
{
    public EmptyImage() => IsTarget = true;

    protected internal override void Paint(Painter painter, Vector2 size)
    {
    }
}
