namespace vrk.core.ui.space;

/// <summary>Says where on its object markers are put.</summary>
public class AnchorPoint : Component
{
    [Authored]
    private Transform anchor = null!;

    public Transform GetAnchorTransform() => anchor;
}

/// <summary>Puts something anywhere on a piece of ground.</summary>
public sealed class RandomizedPosition : Component
{
    [Authored]
    private float minXRange;

    [Authored]
    private float maxXRange;

    [Authored]
    private float minZRange;

    [Authored]
    private float maxZRange;

    [Authored]
    private Transform target = null!;

    protected override void OnCreated() => target.LocalPosition = new Vector3(choose(minXRange, maxXRange), 0, choose(minZRange, maxZRange));

    private static float choose(float min, float max) => min + (Random.Shared.NextSingle() * (max - min));
}
