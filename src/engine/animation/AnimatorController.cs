using vrk.engine.content;

namespace vrk.engine.animation;

/// <summary>
/// What an <see cref="Animator"/> plays when: parameters that code sets, and layers of states with clips. Each layer is in
/// one state at a time, the first one to begin with. Members that clips of a layer write, but not the clip of its present
/// state, return to what they were before.
/// </summary>
/// <remarks>
/// A transition is taken as soon as its exit time is reached and its conditions hold. A state can also say for itself when
/// it is entered from all others. Of several such states the first in the layer counts, but those that ask for a trigger
/// come before the rest; and a clip that doesn't repeat is finished before the rest count, if a trigger, a transition or
/// code started it. The new state is the present one from the first moment of a fade on. A fade can be interrupted at any
/// time; the next one starts from what is seen then.
/// </remarks>
public sealed partial class AnimatorController : Asset, IFaultFinder
{
    private ControllerPlan? plan;

    /// <summary>The names of the parameters of each kind. "Blend = 0.5" gives one another value than 0 or false to begin with.</summary>
    [Authored]
    public List<string> Bools { get; } = [];

    [Authored]
    public List<string> Ints { get; } = [];

    [Authored]
    public List<string> Floats { get; } = [];

    [Authored]
    public List<string> Triggers { get; } = [];

    /// <summary>The states of layer 0, the "Base Layer".</summary>
    [Authored]
    public List<State> States { get; } = [];

    /// <summary>Layers that play beside the first one. Where two write the same member, the later one counts.</summary>
    [Authored]
    public List<Layer> Layers { get; } = [];

    internal ControllerPlan Plan
    {
        get
        {
            if (plan is null)
            {
                foreach (var fault in FindFaults())
                {
                    Log.Error($"Animator controller {Name}: {fault}");
                }
            }

            return plan!;
        }
    }

    /// <summary>The clips of all states.</summary>
    internal IEnumerable<AnimationClip> Clips => Plan.Layers.SelectMany(states => states).Select(state => state.Source.Clip).Where(clip => clip.Exists())!;

    public IEnumerable<string> FindFaults()
    {
        plan = new ControllerPlan(this);
        return plan.Faults;
    }

    /// <summary>States of which one plays at a time.</summary>
    public sealed class Layer
    {
        [Authored]
        public string Name { get; set; } = "";

        [Authored]
        public List<State> States { get; init; } = [];
    }
}
