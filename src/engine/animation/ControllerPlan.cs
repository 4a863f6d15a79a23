/*
 * Turns an authored controller into arrays that a LayerPlayer can step through by index and
 * reference instead of by name. The constructor does the work in a fixed order: parameters are
 * numbered first, because states and conditions are resolved against those numbers, then the
 * states of each layer are planned, and last the ways between them. Problems don't throw but
 * gather as text in Faults, and planning goes on. Afterwards its own methods change only the set
 * of hashes that were already logged; what is being played is kept by the players.
 */
using vrk.engine.content;

namespace vrk.engine.animation;

/// <summary>A controller with its names resolved, made once for all animators. What is wrong in it is left out.</summary>
internal sealed class ControllerPlan
{
    /// <summary>
    /// From the hash of a name to its place in Parameters.
    /// </summary>
    private readonly Dictionary<int, int> indexes = [];
    private readonly HashSet<int> unknown = [];

    public ControllerPlan(AnimatorController controller)
    {
        var parameters = new List<AnimatorParameter>();
        add(controller.Bools, AnimatorParameterType.Bool);
        add(controller.Ints, AnimatorParameterType.Int);
        add(controller.Floats, AnimatorParameterType.Float);
        add(controller.Triggers, AnimatorParameterType.Trigger);
        // Has to come before the layers, whose states look parameters up while they are planned.
        Parameters = [.. parameters];

        var layers = controller.Layers.Select(layer => (layer.Name, layer.States));
        layers = controller.States.Count > 0 ? layers.Prepend(("Base Layer", controller.States)) : layers;
        // A layer without states is dropped, since a LayerPlayer starts in the first state of its
        // array.
        Layers = [.. layers.Where(layer => layer.States.Count > 0).Select(layer => plan(layer.Name, layer.States))];

        void add(List<string> names, AnimatorParameterType type)
        {
            foreach (var text in names)
            {
                var equals = text.IndexOf('=');
                var name = (equals < 0 ? text : text[..equals]).Trim();
                // Stays 0 where the text has no equals sign. "Speed = 1.5" is split into the name
                // "Speed" and the value 1.5.
                object? value = 0f;

                if (equals >= 0 && !StepKeys.TryRead(type == AnimatorParameterType.Bool ? typeof(bool) : typeof(float), text[(equals + 1)..].Trim(), out value))
                {
                    Faults.Add($"\"{text}\" gives no value to begin with.");
                }

                // The conversion makes 1 of true and 0 of false or null.
                var parameter = new AnimatorParameter(name, type, Convert.ToDouble(value, null));

                // The count before adding is the place the parameter is about to get, so indexes
                // and list stay in step. Of two with the same hash the earlier one wins, even
                // across types.
                if (indexes.TryAdd(parameter.NameHash, parameters.Count))
                {
                    parameters.Add(parameter);
                }
                else
                {
                    Faults.Add($"There are two parameters \"{name}\".");
                }
            }
        }
    }

    public List<string> Faults { get; } = [];

    public AnimatorParameter[] Parameters { get; }

    /// <summary>The states of each layer.</summary>
    public PlannedState[][] Layers { get; }

    /// <summary>The place of a parameter in the list; below 0 if there is none.</summary>
    public int IndexOf(int nameHash) => indexes.GetValueOrDefault(nameHash, -1);

    /// <summary>Code may offer parameters that only some controllers have: one entry in the log is enough.</summary>
    /// <param name="what">"parameter" or "state".</param>
    /// <param name="nameHash">What was asked for.</param>
    /// <param name="name">Null where only the hash is known.</param>
    /// <param name="animator">Who was asked.</param>
    public void NoteUnknown(string what, int nameHash, string? name, Animator animator)
    {
        if (unknown.Add(nameHash))
        {
            Log.Info($"The animator has no {what} {(name is null ? $"with the hash {nameHash}" : $"\"{name}\"")}.", animator);
        }
    }

    private PlannedState[] plan(string layerName, List<AnimatorController.State> states)
    {
        // All states exist before any transition is planned, so that one may lead to a later state
        // or back to its own.
        var planned = states.ConvertAll(state => new PlannedState(state, layerName, findFloat(state)));

        foreach (var state in planned)
        {
            if (state.Source.When.Count > 0)
            {
                state.Entry = new PlannedTransition(state, readAll(state.Source.When), null, state.Source.Fade);
            }

            state.Ways = [.. state.Source.Transitions.Select(plan).OfType<PlannedTransition>()];
        }

        return [.. planned];

        PlannedTransition? plan(AnimatorController.Transition way)
        {
            if (planned.Find(state => state.Source.Name == way.To) is not { } target)
            {
                Faults.Add($"{layerName} has no state \"{way.To}\"." + Nearest.Hint(way.To, states.Select(state => state.Name)));
                return null;
            }

            // Without an exit time, a transition that has conditions may be taken as soon as they
            // hold, while one that has none waits for 1, the end of the clip.
            var exit = way.Exit ?? (way.When.Count == 0 ? 1 : null);
            return new PlannedTransition(target, readAll(way.When), exit, way.Fade ?? target.Source.Fade);
        }
    }

    private int findFloat(AnimatorController.State state)
    {
        if (state.Follows.Length == 0)
        {
            return -1;
        }

        var index = IndexOf(Animator.HashOf(state.Follows));

        if (state.Clip.Exists() && state.Clip.Calls.Count > 0)
        {
            Faults.Add($"{state.Name} follows a parameter, so the calls of its clip are never made.");
        }

        if (index < 0)
        {
            Faults.Add($"{state.Name} follows the parameter \"{state.Follows}\", which there is not.");
        }

        // May be below 0 here too; LayerPlayer then lets the clip run by time.
        return index;
    }

    /// <summary>A condition that can't be read never holds.</summary>
    private TransitionCondition[] readAll(List<string> texts)
    {
        var conditions = new TransitionCondition[texts.Count];

        for (var i = 0; i < conditions.Length; i++)
        {
            // An unreadable condition keeps its place in the array: dropping it would let the
            // transition open on the remaining ones alone.
            if (TransitionCondition.Read(texts[i], this, out conditions[i]) is { } problem)
            {
                Faults.Add(problem);
            }
        }

        return conditions;
    }
}
