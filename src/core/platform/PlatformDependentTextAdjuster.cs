using vrk.engine.drawing;
using vrk.engine.text;

namespace vrk.core.platform;

public sealed class PlatformDependentTextAdjuster : PlatformDependentAdjuster<PlatformDependentTextAdjustment>;

public sealed class PlatformDependentTextAdjustment : PlatformDependentAdjustment
{
    [Authored]
    private float fontSize;

    /// <summary>Whether the text is as large as fits, from <see cref="minSize"/> to <see cref="maxSize"/>.</summary>
    [Authored]
    private bool bestFit;

    [Authored]
    private float minSize;

    [Authored]
    private float maxSize;

    /// <summary>Without one the text stays aligned as it is.</summary>
    [Authored]
    private TextAlign? alignment;

    public override void ApplyAdjustment(SceneObject target)
    {
        var text = target.GetComponentOrThrow<Text>();
        (text.FontSize, text.MinSize) = bestFit ? (maxSize, minSize) : (fontSize, 0);
        text.Align = alignment ?? text.Align;
    }
}
