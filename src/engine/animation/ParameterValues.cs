namespace vrk.engine.animation;

/// <summary>The parameters of one animator. Bools and triggers are 1 or 0.</summary>
internal sealed class ParameterValues
{
    private readonly AnimatorParameter[] parameters;
    private readonly double[] values;

    /// <summary>The triggers that layers have used in this step: the other layers still see them.</summary>
    private readonly List<(int Parameter, LayerPlayer By)> used = [];

    public ParameterValues(AnimatorParameter[] parameters)
    {
        this.parameters = parameters;
        values = new double[parameters.Length];
        Reset();
    }

    /// <summary>Whether any changed since the last step.</summary>
    public bool Changed { get; set; }

    public double this[int index]
    {
        get => values[index];
        set
        {
            if (values[index] != value)
            {
                values[index] = value;
                Changed = true;
            }
        }
    }

    public void Reset()
    {
        for (var i = 0; i < values.Length; i++)
        {
            values[i] = parameters[i].Default;
        }

        Changed = true;
    }

    public bool Allow(PlannedTransition way, LayerPlayer layer)
    {
        foreach (var condition in way.Conditions)
        {
            if (condition.Parameter < 0 || !condition.Holds(condition.IsTrigger ? trigger(condition.Parameter, layer) : values[condition.Parameter]))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Switches the triggers off that a transition was taken for.</summary>
    public void Use(PlannedTransition way, LayerPlayer layer)
    {
        foreach (var condition in way.Conditions)
        {
            if (condition.IsTrigger)
            {
                values[condition.Parameter] = 0;
                used.Add((condition.Parameter, layer));
            }
        }
    }

    public void EndStep() => used.Clear();

    private double trigger(int index, LayerPlayer layer)
    {
        if (values[index] != 0)
        {
            return 1;
        }

        foreach (var (parameter, by) in used)
        {
            if (parameter == index && by != layer)
            {
                return 1;
            }
        }

        return 0;
    }
}
