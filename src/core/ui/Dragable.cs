using vrk.core.input.presses;
using vrk.engine.ui;

namespace vrk.core.ui;

/// <summary>Lets the player drag its object along a straight track, wherever in the world that runs.</summary>
public sealed class Dragable : Component
{
    private Press? press;

    /// <summary>One end of the track, in the space of the object's parent.</summary>
    [Authored]
    private Vector3 localBound1;

    [Authored]
    private Vector3 localBound2;

    /// <summary>Between this and the other limit it can be dragged, whichever is larger.</summary>
    [Authored]
    private float minimumPercent;

    [Authored]
    private float maximumPercent = 1;

    [Authored]
    public bool DragEnabled { get; set; } = true;

    [Authored]
    public SceneEvent<float> OnChanged { get; } = new();

    /// <summary>Whether the player holds it.</summary>
    public bool Active => press is not null;

    /// <summary>How far it is from the first end, from 0 to 1.</summary>
    [Authored]
    public float Percent
    {
        get => FloatUtil.Clamp(field, minimumPercent, maximumPercent);
        set
        {
            value = FloatUtil.Clamp(value, minimumPercent, maximumPercent);

            if (value != Percent)
            {
                field = value;
                place();
                OnChanged.Invoke(value);
            }
        }
    }

    protected override void OnCreated()
    {
        place();
        Transform.AddListener<DownEvent>(begin);
        Transform.AddListener<UpEvent>(end);
    }

    protected override void OnFrame()
    {
        if (press is null)
        {
            return;
        }

        var (from, to) = (pointOf(localBound1), pointOf(localBound2));
        var way = to - from;
        Percent = way == default ? 0 : Vector2.Dot(press.Current.Position - from, way) / way.LengthSquared();
    }

    protected override void OnDisabled() => press = null;

    protected override void OnDestroyed()
    {
        Transform.RemoveListener<DownEvent>(begin);
        Transform.RemoveListener<UpEvent>(end);
    }

    private void begin(DownEvent raised)
    {
        if (DragEnabled && ActiveAndEnabled && press is null && ClickUtil.IsPrimaryPress(raised))
        {
            press = raised.Press;
        }
    }

    private void end(UpEvent raised) => press = press == raised.Press ? null : press;

    private void place() => Transform.LocalPosition = Vector3.Lerp(localBound1, localBound2, Percent);

    private Vector2 pointOf(Vector3 bound) =>
        ScreenPoints.PointOf(Transform.Parent.Exists() ? Transform.Parent.TransformPoint(bound) : bound, ScreenPoints.CameraOf(Object)).ToV2();
}
