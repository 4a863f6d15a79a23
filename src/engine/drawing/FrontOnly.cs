namespace vrk.engine.drawing;

/// <summary>
/// Shows its object with all below it only from the front, and only there do pointers meet it: for the two sides of a card that
/// is turned over. Without it things seen from behind show mirrored.
/// </summary>
public sealed class FrontOnly : Component
{
    internal override void Switched(bool on)
    {
        (Object.Look ??= new Look()).Switch(this, on);
        Object.Game.Drawing.Changed(Transform);
    }
}
