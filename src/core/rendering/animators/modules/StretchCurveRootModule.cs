namespace vrk.core.rendering.animators.modules;

/// <summary>Fits the drawn way to where the item really comes from and goes to: it is stretched to that distance and turned there.</summary>
public sealed class StretchCurveRootModule() : RenderRootModule(64)
{
    private const float least = 1e-4f;

    /// <summary>How much a longer way is also higher: 0 is as high as it was drawn, 1 as much higher as it is longer.</summary>
    [Authored]
    private float stretchHeight = 1;

    /// <summary>The same for how far it swings to the side.</summary>
    [Authored]
    private float stretchWidth = 1;

    private Vector3 animationStartPoint;
    private Transform? animatorRoot;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration)
    {
        var (from, to) = (root.InitialConfig.Transform, configuration.Transform);

        if (!animatorRoot.Exists())
        {
            from.ApplyToTransform(root.Transform);
            return;
        }

        var drawn = animatorRoot.TransformPoint(root.StaticPath!.AnimationEndPoint) - animationStartPoint;
        var drawnAlong = drawn with { Y = 0 };

        if (drawnAlong.Length() < least)
        {
            return;
        }

        var real = to.position - from.position;
        var realAlong = real with { Y = 0 };
        var ratio = realAlong.Length() / drawnAlong.Length();
        var drawnSide = sideOf(drawnAlong);
        var realSide = realAlong.Length() < least ? drawnSide : sideOf(realAlong);

        var now = root.Transform.Position - animationStartPoint;
        var progress = Vector3.Dot(now, drawnAlong) / drawnAlong.LengthSquared();
        var height = now.Y - (progress * drawn.Y);
        var aside = Vector3.Dot(now, drawnSide);
        var wide = float.Lerp(1, ratio, Math.Clamp(stretchWidth, 0, 1));
        var high = float.Lerp(1, ratio, Math.Clamp(stretchHeight, 0, 1));
        root.Transform.Position =
            from.position + (realSide * (wide * aside)) + (Vector3.UnitY * ((high * height) + (progress * real.Y))) + (realAlong * progress);
    }

    /// <summary>Only now have the clips put the way to its start.</summary>
    protected override void OnLateFrame()
    {
        if (!animatorRoot.Exists()
            && Object.GetComponentInParents<RenderAnimator>() is var animator && animator.Exists()
            && Object.GetComponentInParents<RenderRoot>() is var root && root.Exists() && root.StaticPath.Exists())
        {
            (animatorRoot, animationStartPoint) = (animator.Transform, root.StaticPath.Transform.Position);
        }
    }

    private static Vector3 sideOf(Vector3 along) => Vector3.Normalize(Vector3.Cross(along, Vector3.UnitY));
}
