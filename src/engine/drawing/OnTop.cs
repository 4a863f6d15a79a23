namespace vrk.engine.drawing;

/// <summary>
/// Draws its object with all below it over the rest of the canvas, and free of the clips above: for lists that open and
/// things that are dragged. Pointers meet it first.
/// </summary>
public sealed class OnTop : Component
{
    internal override void Switched(bool on)
    {
        (Object.Look ??= new Look()).Switch(this, on);
        Object.Game.Drawing.OnTops += on ? 1 : -1;
        Object.Game.Drawing.Changed(Transform);
    }
}
