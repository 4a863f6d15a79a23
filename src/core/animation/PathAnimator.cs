using vrk.core.ui.space;

namespace vrk.core.animation;

/// <summary>
/// Leads the <see cref="Path"/> on its object from one place to another, wherever these are at the moment: it is stretched to
/// the distance between them and turned into that direction. The drawing must stay as it is while it is in use.
/// </summary>
public sealed class PathAnimator : Component
{
    private Path? path;
    private Vector3? startPosition;
    private Vector3? endPosition;

    /// <summary>If set, <see cref="StartTransform"/> follows it.</summary>
    [Authored]
    public Transform? Start { get; set; }

    /// <summary>If set, <see cref="EndTransform"/> follows it.</summary>
    [Authored]
    public Transform? End { get; set; }

    public GlobalTransform StartTransform { get; set; } = GlobalTransform.IdentityTransform;

    public GlobalTransform EndTransform { get; set; } = GlobalTransform.IdentityTransform;

    /// <summary>From 0, turned as it was drawn, to 1, turned evenly from the start's rotation to that of the end.</summary>
    [Authored]
    public float RotationBlend { get; set; } = 1;

    /// <summary>The same for the scale.</summary>
    [Authored]
    public float ScaleBlend { get; set; } = 1;

    /// <summary>Whether it looks straight from the start to the end instead.</summary>
    [Authored]
    public bool LookAtTarget { get; set; }

    /// <summary>Where the drawing begins.</summary>
    public Vector3 StartPosition => startPosition ??= drawnAt(0);

    public Vector3 EndPosition => endPosition ??= drawnAt(GetDuration());

    /// <summary>How long the drawing is, as the crow flies.</summary>
    public float AnimationDistance => Vector3.Distance(StartPosition, EndPosition);

    private Path drawing => path.Exists() ? path : path = this.GetComponentOrThrow<Path>();

    /// <summary>In seconds.</summary>
    public float GetDuration() => drawing.GetDuration();

    public void SetTime(float time) => drawing.SetTime(time);

    public GlobalTransform GetTransformAtTime(float time)
    {
        GetTransformAtTime(time, out var position, out var rotation, out var scale);
        return new GlobalTransform(position, scale, rotation);
    }

    public void GetTransformAtTime(float time, out Vector3 position, out Quaternion rotation, out Vector3 scale)
    {
        var drawnWay = EndPosition - StartPosition;
        drawing.GetTransformAtTime(time, out position, out rotation, out scale);
        drawing.SetTime(time);
        StartTransform = Start.Exists() ? new GlobalTransform(Start) : StartTransform;
        EndTransform = End.Exists() ? new GlobalTransform(End) : EndTransform;

        var way = EndTransform.position - StartTransform.position;
        var stretch = way.Length() / (drawnWay.Length() is > 0 and var length && float.IsFinite(length) ? length : 1);
        var heading = headingOf(way);
        position = StartTransform.position + Vector3.Transform(position * stretch, heading * Quaternion.Inverse(headingOf(drawnWay)));

        // A way without length lasts no time either.
        var part = GetDuration() is > 0 and var duration ? time / duration : 0;
        var evenly = GlobalTransform.Lerp(StartTransform, EndTransform, part);
        rotation = LookAtTarget ? heading : Rotations.Slerp(rotation, evenly.rotation, RotationBlend);
        scale = Vector3.Lerp(scale, evenly.scale, FloatUtil.Clamp01(ScaleBlend));
    }

    private static Quaternion headingOf(Vector3 way) => Rotations.Look(way.LengthSquared() < 1e-10f ? Vector3.UnitZ : way);

    private Vector3 drawnAt(float time)
    {
        drawing.GetTransformAtTime(time, out var position, out _, out _);
        return position;
    }
}
