using vrk.engine.content;

namespace vrk.engine.animation;

/// <summary>
/// Plays clips by name, one at a time, without a controller. A clip that has ended leaves its members as they are. Clips
/// can also be sampled at any time, for example as paths that code follows at its own pace.
/// </summary>
public sealed class ClipPlayer : TimedComponent, IFaultFinder
{
    private Bindings? bindings;
    private ClipState[]? states;
    private ClipState? playing;
    private bool reversed;

    /// <summary>The first one is played unless another is asked for.</summary>
    [Authored]
    public List<AnimationClip> Clips { get; } = [];

    /// <summary>Whether the first clip starts by itself whenever the object is activated.</summary>
    [Authored]
    public bool PlaysAtStart { get; set; } = true;

    public bool IsPlaying => playing is not null;

    /// <summary>The clips with their places, in order.</summary>
    public IReadOnlyList<ClipState> States => states ??= [.. Clips.Where(clip => clip.Exists()).Select(clip => new ClipState(clip))];

    /// <summary>Plays a clip from its beginning in place of the present one.</summary>
    /// <param name="name">The first one if it is null.</param>
    /// <param name="isReversed">Whether it is played from its end to its beginning. Then it makes no calls.</param>
    /// <returns>False, and nothing changes, if there is no such clip.</returns>
    public bool Play(string? name = null, bool isReversed = false)
    {
        foreach (var state in States)
        {
            if (name is null || state.Name == name)
            {
                playing = state;
                reversed = isReversed;
                state.Time = isReversed ? state.Length : 0;
                state.Begun = false;
                return true;
            }
        }

        return false;
    }

    public void Stop() => playing = null;

    /// <summary>Writes the members as the clip has them at the present time of its state; also while the player is disabled. Calls are not made.</summary>
    public void Sample()
    {
        if (playing is { } state)
        {
            state.Channels ??= (bindings ??= new Bindings(Object)).Bind(state.Clip);
            var place = state.Clip.PlaceAfter(state.Time);

            foreach (var channel in state.Channels)
            {
                channel.MoveTo(place);
                channel.Write(1);
            }
        }
    }

    IEnumerable<string> IFaultFinder.FindFaults() => States.SelectMany(state => state.Clip.FindFaults(Object));

    private protected override void Step(double seconds)
    {
        if (playing is not { } state)
        {
            return;
        }

        if (reversed)
        {
            state.Time = Math.Max(state.Time - seconds, 0);
            Sample();
            playing = state.Time > 0 ? playing : null;
            return;
        }

        var clip = state.Clip;
        var until = state.Time + seconds;
        until = clip.Repeats ? until : Math.Min(until, clip.Length);
        clip.NoteCalls(state.Time, until, !state.Begun, Object, Object.Game.Animation.Calls);
        (state.Time, state.Begun) = (until, true);
        Sample();

        if (!clip.Repeats && until >= clip.Length && playing == state)
        {
            playing = null;
        }
    }

    private protected override void Begin()
    {
        if (PlaysAtStart && !IsPlaying)
        {
            Play();
        }
    }

    private protected override void End() => Stop();
}
