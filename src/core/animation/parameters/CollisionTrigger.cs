/*
 * Compares the world box of this object with those of the others in each frame and remembers in
 * isIn whether any of them touched it. Only a change of that result can set the parameter, through
 * the base class.
 */
using vrk.core.ui.space;

namespace vrk.core.animation.parameters;

/// <summary>Switches a bool on when something comes into this object's box, and off when the last of it has gone.</summary>
public sealed class CollisionTrigger() : ParameterSetter("")
{
    /// <summary>What may come.</summary>
    [Authored]
    private MonoBounds[] others = [];

    [Authored]
    private bool triggerOnEnter;

    [Authored]
    private bool triggerOnExit;

    private bool isIn;

    protected override void OnFrame()
    {
        var own = boxOf(this.GetComponentOrThrow<MonoBounds>());
        var now = false;

        foreach (var other in others)
        {
            now |= other.Exists() && other.ActiveAndEnabled && touch(own, boxOf(other));
        }

        if (now != isIn)
        {
            isIn = now;

            // With triggerOnExit off, the bool isn't set back when the last one leaves.
            if (now ? triggerOnEnter : triggerOnExit)
            {
                set(now);
            }
        }
    }

    private static Bounds boxOf(MonoBounds thing)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        BoundsUtil.GetCorners3D(thing, corners);

        foreach (ref var corner in corners)
        {
            // The corners go to world space one by one, so that turned and scaled objects can be
            // compared along the same axes.
            corner = thing.Transform.TransformPoint(corner);
        }

        return Bounds.Around(corners);
    }

    /// <summary>
    /// Boxes that only just meet count too: centres 3 apart with extents of 1 and 2 give 0 on that
    /// axis.
    /// </summary>
    private static bool touch(in Bounds one, in Bounds other) =>
        Vector3.Abs(one.Center - other.Center) - one.Extents - other.Extents is { X: <= 0, Y: <= 0, Z: <= 0 };
}
