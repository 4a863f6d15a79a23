namespace vrk.engine.animation;

/// <summary>What one layer shows: the members that the present clip writes, and those on their way back from earlier ones.</summary>
internal sealed class LayerPose(Animator animator)
{
    private static readonly Channel[] nothing = [];

    private readonly Dictionary<AnimationClip, Channel[]> known = [];

    /// <summary>All that clips of the layer have written so far.</summary>
    private readonly HashSet<Target> targets = [];
    private readonly List<(Target Target, int Parts)> returning = [];

    private AnimationClip? clip;

    /// <summary>What the clip writes; null until that is looked up.</summary>
    private Channel[]? present;
    private float place;
    private bool moved;
    private double fade;
    private double faded;

    /// <summary>Whether the clip is seen as it is, and nothing else moves.</summary>
    public bool IsStill => present is not null && returning.Count == 0 && faded >= fade;

    /// <summary>How much of the clip is seen. Fades are quick at first and slow at the end.</summary>
    private float share => faded < fade ? Easing.OutCubic((float)(faded / fade)) : 1;

    /// <summary>Goes over to another clip, or to none.</summary>
    /// <param name="next">The clip.</param>
    /// <param name="seconds">How long that takes.</param>
    public void Show(AnimationClip? next, double seconds)
    {
        if (seconds > 0)
        {
            // The fade starts from the very moment in which the old clip is left, which need not have been seen.
            WriteReturning();
            WriteClip();
        }

        clip = next;
        present = null;
        (fade, faded) = (seconds, 0);

        if (seconds > 0)
        {
            lookUp();

            foreach (var target in targets)
            {
                target.BeginFade();
            }
        }
    }

    /// <summary>Lets time pass for the fade.</summary>
    public void Pass(double seconds) => faded += seconds;

    /// <summary>Goes to a time of the clip.</summary>
    public void MoveTo(float time)
    {
        moved |= place != time;
        place = time;
    }

    /// <summary>Has everything looked up again.</summary>
    public void Forget()
    {
        known.Clear();
        targets.Clear();
        returning.Clear();
        present = null;
    }

    /// <summary>Comes before the clips of all layers, which may write the same members.</summary>
    public void WriteReturning()
    {
        if (present is null)
        {
            lookUp();
        }

        var now = share;

        // Whoever is told of a new value may have the animator play something else.
        for (var i = 0; i < returning.Count; i++)
        {
            returning[i].Target.Return(returning[i].Parts, now);
        }

        if (now >= 1)
        {
            returning.Clear();
        }
    }

    public void WriteClip()
    {
        if (present is not { Length: > 0 } written)
        {
            return;
        }

        if (moved)
        {
            moved = false;

            foreach (var channel in written)
            {
                channel.MoveTo(place);
            }
        }

        var now = share;

        foreach (var channel in written)
        {
            channel.Write(now);
        }
    }

    /// <summary>Finds what the clip writes, and what nobody writes any more.</summary>
    private void lookUp()
    {
        present = nothing;

        if (clip.Exists() && !known.TryGetValue(clip, out present))
        {
            known.Add(clip, present = animator.Bindings.Bind(clip));
        }

        moved = true;
        returning.Clear();

        foreach (var channel in present)
        {
            targets.Add(channel.Target);
        }

        foreach (var target in targets)
        {
            var parts = target.Written;

            foreach (var channel in present)
            {
                parts &= channel.Target == target ? ~channel.Parts : ~0;
            }

            if (parts != 0)
            {
                returning.Add((target, parts));
            }
        }
    }
}
