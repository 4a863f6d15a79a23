namespace vrk.core.ids;

/// <summary>Names a step of a story.</summary>
public sealed class ScenarioID : TypedID
{
    public ScenarioID(string id)
        : base(id)
    {
    }

    public ScenarioID(Guid id)
        : base(id)
    {
    }

    public static ScenarioID CreateID(string id) => new(id);
}
