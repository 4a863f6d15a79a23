using vrk.engine.content;

namespace vrk.engine.animation;

/// <summary>
/// Plays an <see cref="AnimatorController"/> on its object: the clips write members of the components on it and below it,
/// and call methods of those on it. What is missing there when the animator first plays is found after a <see cref="Rebind"/>.
/// </summary>
/// <remarks>
/// When its object is deactivated, the animator starts over: its parameters have their first values again and each layer is
/// in its first state. What is set from then on counts. A disabled animator keeps everything.
/// </remarks>
public sealed partial class Animator : TimedComponent, IFaultFinder
{
    private AnimatorController? controller;
    private ParameterValues? values;
    private LayerPlayer[] layers = [];
    private Bindings? bindings;

    [Authored]
    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            if (controller != value)
            {
                Rebind();
                controller = value;
                values = null;
                layers = [];
            }
        }
    }

    /// <summary>What the clips write.</summary>
    internal Bindings Bindings => bindings ??= new Bindings(Object);

    /// <summary>A number that stands for a name, the same in every run.</summary>
    public static int HashOf(string name)
    {
        var hash = 2166136261;

        foreach (var letter in name)
        {
            hash = (hash ^ letter) * 16777619;
        }

        return (int)hash;
    }

    /// <summary>What a layer plays. A state that is entered counts at once, even if it still fades in.</summary>
    public AnimatorStateInfo GetState(int layer = 0) => ready() && layer < layers.Length ? layers[layer].Info : default;

    /// <summary>Plays a state from its beginning, or from another place in its clip.</summary>
    /// <param name="state">Its name, also with that of the layer in front: "Base Layer.Idle". The first layer that has it counts.</param>
    /// <param name="at">From 0 to 1.</param>
    public void Play(string state, float at = 0) => play(HashOf(state), at, state);

    /// <inheritdoc cref="Play(string, float)"/>
    public void Play(int stateHash, float at = 0) => play(stateHash, at, null);

    /// <summary>
    /// Lets time pass by hand, at once and also while the animator is disabled: members are written and calls made before
    /// this returns.
    /// </summary>
    public void Update(double seconds)
    {
        var calls = Object.Game.Animation.Calls;
        var first = calls.Count;
        step(seconds, isFrame: false);
        calls.Make(first);
    }

    /// <summary>
    /// Has objects and components looked up again, after some were added or replaced. What clips have changed returns to what
    /// it was before.
    /// </summary>
    public void Rebind()
    {
        bindings?.Return();
        bindings = null;
        Array.ForEach(layers, static layer => layer.Pose.Forget());
    }

    IEnumerable<string> IFaultFinder.FindFaults() =>
        controller.Exists() ? controller.Clips.SelectMany(clip => clip.FindFaults(Object)) : [];

    private protected override void Step(double seconds) => step(seconds, isFrame: true);

    private protected override void End()
    {
        values?.Reset();
        Array.ForEach(layers, static layer => layer.StartOver());
    }

    private bool ready()
    {
        if (values is null && controller.Exists())
        {
            values = new ParameterValues(controller.Plan.Parameters);
            layers = Array.ConvertAll(controller.Plan.Layers, states => new LayerPlayer(this, states, values));
        }

        return values is not null;
    }

    private void play(int hash, float at, string? name)
    {
        if (!ready())
        {
            return;
        }

        foreach (var layer in layers)
        {
            if (layer.Find(hash) is { } state)
            {
                layer.Play(state, at);
                return;
            }
        }

        controller!.Plan.NoteUnknown("state", hash, name, this);
    }

    private void step(double seconds, bool isFrame)
    {
        if (!ready())
        {
            return;
        }

        var playing = layers;
        var changed = values!.Changed;
        values.Changed = false;

        foreach (var layer in playing)
        {
            if (changed || !layer.IsStill)
            {
                layer.Step(seconds, isFrame);
            }
        }

        values.EndStep();

        // First what returns to its place: another layer's clip may write it.
        foreach (var layer in playing)
        {
            layer.Pose.WriteReturning();
        }

        foreach (var layer in playing)
        {
            layer.Pose.WriteClip();
        }
    }
}
