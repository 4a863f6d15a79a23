namespace vrk.core.ids;

/// <summary>Names an experiment of the server that splits the players into cohorts.</summary>
public sealed class ExperimentID : TypedID
{
    public ExperimentID(string id)
        : base(id)
    {
    }

    public ExperimentID(Guid id)
        : base(id)
    {
    }

    public static ExperimentID CreateID(string id) => new(id);
}
