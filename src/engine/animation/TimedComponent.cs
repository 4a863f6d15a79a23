namespace vrk.engine.animation;

/// <summary>
/// Something that time passes for while it is enabled on an active object. The first step after it was switched on has no
/// length, so that its first moment is seen. When its object is deactivated it starts over; while only the component is
/// disabled it keeps its place.
/// </summary>
public abstract class TimedComponent : Component
{
    /// <summary>Whether the engine has it on its list.</summary>
    internal bool Listed;

    private bool isNew;
    private bool begins = true;
    private bool ended;

    private protected TimedComponent()
    {
    }

    /// <summary>Whether it goes on at its pace while game time is slowed or stopped.</summary>
    [Authored]
    public bool Unscaled { get; set; }

    internal void StepFrame(Clock clock)
    {
        // Not when it is switched on: whoever made it still sets it up.
        if (begins)
        {
            begins = false;
            Begin();
        }

        var seconds = isNew ? 0 : Unscaled ? clock.UnscaledDelta : clock.Delta;
        isNew = false;
        Step(seconds);
    }

    internal sealed override void Switched(bool on)
    {
        if (on)
        {
            isNew = true;
            ended = false;
            Object.Game.Animation.Join(this);
        }
        else if (!Object.ActiveInHierarchy)
        {
            Leave();
        }
    }

    /// <summary>Ends once for each deactivation of the object, of which others may have been told before.</summary>
    private protected void Leave()
    {
        if (!ended)
        {
            ended = begins = true;
            End();
        }
    }

    private protected abstract void Step(double seconds);

    /// <summary>Called in the first step, and in the first one after each <see cref="End"/>.</summary>
    private protected virtual void Begin()
    {
    }

    /// <summary>Called when the object was deactivated.</summary>
    private protected abstract void End();
}
