namespace vrk.engine.content;

/// <summary>What a scene or template file says, checked and ready to be built any number of times.</summary>
internal sealed class FilePlan(string name)
{
    public readonly List<ObjectPlan> Roots = [];
    public readonly Dictionary<string, PlanNode> Ids = [];
    public readonly Dictionary<string, List<Parameter>> Parameters = [];

    public string Name => name;

    public bool IsScene { get; init; }

    public int Slots { get; set; }

    /// <summary>The object that a template is.</summary>
    public ObjectPlan? Root => IsScene || Roots.Count == 0 ? null : Roots[0];

    /// <summary>Where the children go that are written inside a use of this template.</summary>
    public Address? Body { get; set; }

    /// <summary>Ids that can be named from outside: those of the file and of the template that it is a variant of.</summary>
    public IEnumerable<string> AllIds => Root?.Template is { } original ? Ids.Keys.Concat(original.AllIds) : Ids.Keys;

    public IEnumerable<string> AllParameters =>
        Root?.Template is { } original ? Parameters.Keys.Concat(original.AllParameters) : Parameters.Keys;

    /// <summary>The node at a path of ids, each further one within the template used at the one before.</summary>
    /// <returns>Null, and the id that was not found.</returns>
    public Address? Find(ReadOnlySpan<string> path, out string missing, out FilePlan where)
    {
        (missing, where) = (path[0], this);

        if (Ids.TryGetValue(path[0], out var node))
        {
            if (path.Length == 1)
            {
                return new Address([], node);
            }

            if (node is ObjectPlan { Template: { } template } user)
            {
                return template.Find(path[1..], out missing, out where)?.Within(user);
            }

            missing = path[1];
            return null;
        }

        return Root is { Template: { } original } root ? original.Find(path, out missing, out _)?.Within(root) : null;
    }

    public bool TryGetParameter(string parameter, out List<Parameter> targets)
    {
        if (Parameters.TryGetValue(parameter, out targets!))
        {
            return true;
        }

        if (Root is { Template: { } original } root && original.TryGetParameter(parameter, out var inner))
        {
            targets = inner.ConvertAll(target => target with { Target = target.Target.Within(root) });
            return true;
        }

        return false;
    }
}

/// <summary>What a template's parameter stands for: an attribute on one of its elements.</summary>
internal readonly record struct Parameter(Address Target, string Setting);
