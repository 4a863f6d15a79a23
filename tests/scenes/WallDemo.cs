using vrk.core.rendering.looks;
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

    [Authored]
    private FadableCamera curtain = null!;

    private int pushes;

    public void Push() => words.Value = $"Pushed {++pushes}×";

    /// <summary>Evening comes, or morning.</summary>
    public void Dim() =>
        CommandUtil.Execute(new CameraFade([curtain], Color.Parse("#0A1030"), curtain.CoverPercent, curtain.CoverPercent > 0 ? 0 : 0.6f, duration: 1));

    public void Step(float way) => thumb.Percent += way;

    public void Stretch(float part) => bar.SetSize(new Vector2(40 + (part * 400), bar.Size.Y));
}
