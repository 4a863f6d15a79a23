namespace vrk.engine.animation;

/// <summary>Plays the states of one layer for one animator, see <see cref="AnimatorController"/>.</summary>
internal sealed class LayerPlayer
{
    /// <summary>States that lead to each other without taking time would otherwise never let a step end.</summary>
    private const int mostMoves = 8;

    private readonly Animator animator;
    private readonly PlannedState[] states;
    private readonly ParameterValues parameters;
    private PlannedState state;

    /// <summary>Seconds of the clip, all passes together.</summary>
    private double played;

    /// <summary>Whether the state has had its first step.</summary>
    private bool begun;

    /// <summary>Whether the state is only here for as long as its conditions hold.</summary>
    private bool lasts;

    /// <summary>Whether the state was started by code, so that it shows its first moment in this frame.</summary>
    private bool holds;

    public LayerPlayer(Animator animator, PlannedState[] states, ParameterValues parameters)
    {
        this.animator = animator;
        this.states = states;
        this.parameters = parameters;
        Pose = new LayerPose(animator);
        state = states[0];
        StartOver();
    }

    public LayerPose Pose { get; }

    /// <summary>Whether a step would change nothing as long as no parameter does.</summary>
    public bool IsStill => begun && Pose.IsStill && (isOver || state.Follows >= 0);

    public AnimatorStateInfo Info =>
        clip.Exists() && clip.Length > 0
            ? new AnimatorStateInfo(state.Source.Name, state.NameHash, state.PathHash, (float)(played / clip.Length), clip.Repeats)
            : new AnimatorStateInfo(state.Source.Name, state.NameHash, state.PathHash, NormalizedTime: 1, Loops: false);

    private AnimationClip? clip => state.Source.Clip;

    private bool isOver => !clip.Exists() || (!clip.Repeats && played >= clip.Length);

    /// <summary>Whether the state has a clip to finish before lasting conditions count.</summary>
    private bool isBusy => !lasts && !isOver && !clip!.Repeats;

    public PlannedState? Find(int nameHash) => Array.Find(states, state => state.NameHash == nameHash || state.PathHash == nameHash);

    /// <summary>Starts a state for code that asks for it.</summary>
    public void Play(PlannedState next, float at)
    {
        enter(next, 0);
        goTo(clip.Exists() ? at * clip.Length : 0);
        (lasts, holds) = (false, true);
    }

    public void StartOver()
    {
        enter(states[0], 0);
        (lasts, holds) = (true, false);
    }

    public void Step(double seconds, bool isFrame)
    {
        seconds = isFrame && holds ? 0 : seconds;
        holds = false;

        for (var moves = 0; moves < mostMoves; moves++)
        {
            var until = played + seconds;

            if (findExit(ref until) is { } exit)
            {
                seconds -= until - played;
                pass(until);
                take(exit);
                continue;
            }

            pass(until);
            seconds = 0;

            if (findWay() is not { } way)
            {
                return;
            }

            take(way);
        }
    }

    private void take(PlannedTransition way)
    {
        parameters.Use(way, this);
        enter(way.Target, way.Fade);
        lasts = way == way.Target.Entry && !way.UsesTrigger;
    }

    private void enter(PlannedState next, double fade)
    {
        state = next;
        begun = false;
        Pose.Show(clip, fade);
        goTo(0);
    }

    private void goTo(double moment)
    {
        played = moment;

        if (clip.Exists())
        {
            Pose.MoveTo(clip.PlaceAfter(moment));
        }
    }

    /// <summary>Lets time pass in the present state up to a moment, and notes what becomes due.</summary>
    private void pass(double until)
    {
        var calls = animator.Object.Game.Animation.Calls;
        Pose.Pass(until - played);

        if (!begun)
        {
            foreach (var behaviour in state.Source.Behaviours)
            {
                calls.Add(animator, behaviour);
            }
        }

        if (clip.Exists())
        {
            if (state.Follows >= 0)
            {
                until = Math.Clamp(parameters[state.Follows], 0, 1) * clip.Length;
            }
            else
            {
                until = clip.Repeats ? until : Math.Min(until, clip.Length);
                clip.NoteCalls(played, until, !begun, animator.Object, calls);
            }

            goTo(until);
        }

        begun = true;
    }

    /// <summary>The first transition whose exit time is reached up to a moment, which becomes that of leaving.</summary>
    private PlannedTransition? findExit(ref double until)
    {
        PlannedTransition? first = null;

        foreach (var way in state.Ways)
        {
            if (way.Exit is { } exit
                && exitAfter(exit) is var at
                && (at < until || (at == until && first is null))
                && parameters.Allow(way, this))
            {
                (first, until) = (way, at);
            }
        }

        return first;
    }

    /// <summary>When the clip next passes a point, which may be now.</summary>
    private double exitAfter(float exit)
    {
        if (!clip.Exists())
        {
            return played;
        }

        double length = clip.Length;

        if (!clip.Repeats)
        {
            return Math.Max(played, Math.Min(exit, 1) * length);
        }

        var passes = Math.Ceiling((played - (exit * length)) / length);
        return (exit + Math.Max(passes, 0)) * length;
    }

    /// <summary>The way on that the parameters open now.</summary>
    private PlannedTransition? findWay()
    {
        foreach (var way in state.Ways)
        {
            if (way.Exit is null && parameters.Allow(way, this))
            {
                return way;
            }
        }

        PlannedTransition? lasting = null;

        foreach (var other in states)
        {
            if (other.Entry is { } entry && (entry.UsesTrigger || lasting is null) && parameters.Allow(entry, this))
            {
                if (entry.UsesTrigger)
                {
                    return entry;
                }

                lasting = entry;
            }
        }

        return lasting is null || lasting.Target == state || isBusy ? null : lasting;
    }
}
