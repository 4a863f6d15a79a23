using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>Draws the art that belongs to a text.</summary>
public sealed class ArtRenderer : StringRenderer
{
    [Authored]
    private Art art = null!;

    public override void Render(string value) => art.Of = value;
}
