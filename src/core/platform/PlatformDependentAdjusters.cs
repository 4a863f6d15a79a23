using vrk.core.device;
using vrk.engine.drawing;
using vrk.engine.text;
using vrk.engine.ui;

namespace vrk.core.platform;

/// <summary>
/// Gives a piece of its object other values on other kinds of device, once, when it is created. A kind without an entry has those of
/// the default kind.
/// </summary>
/// <typeparam name="T">The values.</typeparam>
public abstract class PlatformDependentAdjuster<T> : Component
    where T : PlatformDependentAdjustment
{
    [Authored]
    private List<T> platformAdjustments = [];

    public void SetTransformFromPlatformAdjustment()
    {
        if (platformAdjustments.ForThisDevice() is { } adjustment)
        {
            adjustment.ApplyAdjustment(Object);
        }
        else
        {
            var (scene, kind) = (Engine.Current.Scenes.Current.Name, PlatformUtil.CurrentPlatformAsString);
            var otherwise = PlatformUtil.Platforms[(int)PlatformUtil.DefaultPlatform];
            Log.Error($"Platform Dependent Adjuster in {scene} for {Name} couldn't find configuration for {kind} or default of {otherwise}", this);
        }
    }

    protected override void OnCreated()
    {
        var kinds = platformAdjustments.Where(static entry => entry.Platform != PlatformKind.Unset).GroupBy(static entry => entry.Platform);

        foreach (var again in kinds.SelectMany(static group => group.Skip(1)))
        {
            Log.Warning($"{GetType().Name} on {Name} has multiple declarations of platform type {again.Platform}! Only the first counts.", this);
        }

        SetTransformFromPlatformAdjustment();
    }
}

/// <summary>Values for one kind of device. All of them are written, also those that the scene leaves as they are by default.</summary>
public abstract class PlatformDependentAdjustment : ForPlatform
{
    public abstract void ApplyAdjustment(SceneObject target);
}

/// <summary>Gives its object another place and scale.</summary>
public sealed class PlatformDependentTransformAdjuster : PlatformDependentAdjuster<PlatformDependentTransformAdjustment>;

/// <summary>Its place and scale.</summary>
public sealed class PlatformDependentTransformAdjustment : PlatformDependentAdjustment
{
    [Authored]
    private Vector3 position;

    [Authored]
    private Vector3 scale = Vector3.One;

    public override void ApplyAdjustment(SceneObject target) => (target.Transform.LocalPosition, target.Transform.LocalScale) = (position, scale);
}

/// <summary>Gives its rectangle other anchors, another size and place.</summary>
public sealed class PlatformDependentRectTransformAdjuster : PlatformDependentAdjuster<PlatformDependentRectTransformAdjustment>;

/// <summary>Where the rectangle lies, and how large it is.</summary>
public sealed class PlatformDependentRectTransformAdjustment : PlatformDependentAdjustment
{
    [Authored]
    private Vector2 anchorMin;

    [Authored]
    private Vector2 anchorMax;

    [Authored]
    private Vector2 sizeDelta;

    /// <summary>Measured from the anchors, upwards.</summary>
    [Authored]
    private Vector2 position;

    [Authored]
    private Vector2 pivot;

    [Authored]
    private Vector3 localScale = Vector3.One;

    public override void ApplyAdjustment(SceneObject target)
    {
        var rect = (RectTransform)target.Transform;
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (anchorMin, anchorMax, sizeDelta);
        (rect.AnchoredPosition, rect.Pivot, rect.LocalScale) = (position, pivot, localScale);
    }
}

/// <summary>Gives the text on its object another size.</summary>
public sealed class PlatformDependentTextAdjuster : PlatformDependentAdjuster<PlatformDependentTextAdjustment>;

/// <summary>How large the text is.</summary>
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

/// <summary>For a row or a column.</summary>
public sealed class PlatformDependentLayoutAdjuster : PlatformDependentAdjuster<PlatformDependentLayoutAdjustment>;

/// <summary>What stays free in the row or column.</summary>
public sealed class PlatformDependentLayoutAdjustment : PlatformDependentAdjustment
{
    [Authored]
    private Edges padding;

    [Authored]
    private float spacing;

    public override void ApplyAdjustment(SceneObject target)
    {
        var layout = target.GetComponentOrThrow<LinearLayout>();
        (layout.Padding, layout.Spacing) = (padding, spacing);
    }
}

/// <summary>For a grid.</summary>
public sealed class PlatformDependentGridLayoutAdjuster : PlatformDependentAdjuster<PlatformDependentGridLayoutAdjustment>;

/// <summary>How large the cells are, and what stays free.</summary>
public sealed class PlatformDependentGridLayoutAdjustment : PlatformDependentAdjustment
{
    [Authored]
    private Vector2 cellSize = new(100);

    [Authored]
    private Edges padding;

    [Authored]
    private Vector2 spacing;

    public override void ApplyAdjustment(SceneObject target)
    {
        var layout = target.GetComponentOrThrow<GridLayout>();
        (layout.Cell, layout.Padding, layout.Spacing) = (cellSize, padding, spacing);
    }
}

/// <summary>Gives its object another size in the row, column or grid around it.</summary>
public sealed class PlatformDependentLayoutElementAdjuster : PlatformDependentAdjuster<PlatformDependentLayoutElementAdjustment>;

/// <summary>What is −1 is left to the object's contents.</summary>
public sealed class PlatformDependentLayoutElementAdjustment : PlatformDependentAdjustment
{
    [Authored]
    private bool ignoreLayout;

    [Authored]
    private float minWidth = -1;

    [Authored]
    private float minHeight = -1;

    [Authored]
    private float preferredWidth = -1;

    [Authored]
    private float preferredHeight = -1;

    [Authored]
    private float flexibleWidth = -1;

    [Authored]
    private float flexibleHeight = -1;

    public override void ApplyAdjustment(SceneObject target)
    {
        var item = target.GetComponentOrThrow<LayoutItem>();
        item.Ignore = ignoreLayout;
        (item.MinWidth, item.MinHeight) = (minWidth, minHeight);
        (item.PreferredWidth, item.PreferredHeight) = (preferredWidth, preferredHeight);
        (item.FlexibleWidth, item.FlexibleHeight) = (flexibleWidth, flexibleHeight);
    }
}
