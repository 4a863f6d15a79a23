namespace vrk.core.ids;

/// <summary>Names one group of players of an experiment.</summary>
public sealed class CohortID : TypedID
{
    public CohortID(string id)
        : base(id)
    {
    }

    public CohortID(Guid id)
        : base(id)
    {
    }

    public static CohortID CreateID(string id) => new(id);
}
