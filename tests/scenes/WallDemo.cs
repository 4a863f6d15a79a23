using vrk.core.ui;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>What the controls on a wall bring about.</summary>
public sealed class WallDemo : Component
{
    [Authored]
    private Dragable thumb = null!;

    /// <summary>As wide as the thumb is far from its first end.</summary>
    [Authored]
    private RectTransform bar = null!;

    [Authored]
    private Text words = null!;

    private int pushes;

    public void Push() => words.Value = $"Pushed {++pushes}×";

    public void Step(float way) => thumb.Percent += way;

    public void Stretch(float part) => bar.SetSize(new Vector2(40 + (part * 400), bar.Size.Y));
}
