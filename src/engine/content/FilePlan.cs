namespace vrk.engine.content;

/// <summary>What a file says, checked and ready to be built any number of times. Made once, then only read.</summary>
internal sealed class FilePlan(string name, Action<ContentFault> report)
{
    /// <summary>Of the names of files.</summary>
    public const string Ending = ".xml";

    /// <summary>A scene's root objects, or the one object of a template.</summary>
    public readonly List<ObjectPlan> Roots = [];

    public readonly Dictionary<string, PlanNode> Ids = [];
    public readonly Dictionary<string, List<Parameter>> Parameters = [];

    /// <summary>The names of all templates and other assets that the file itself asks for.</summary>
    public readonly HashSet<string> Used = [];

    /// <summary>The assets that members get by their names, and what the members take.</summary>
    public readonly HashSet<(Type Type, string Name)> Named = [];

    private Address? body;

    public string Name => name;

    public bool IsScene { get; init; }

    /// <summary>What a data file holds.</summary>
    public RecordValue? Data { get; set; }

    /// <summary>The object that a template is.</summary>
    public ObjectPlan? Root => IsScene || Roots.Count == 0 ? null : Roots[0];

    /// <summary>Where the children go that are written inside a use of this template; null for its own object.</summary>
    public Address? Body
    {
        get => body ?? original?.Body?.Below(Root!);
        set => body = value;
    }

    /// <summary>The number of objects and components in the file itself.</summary>
    public int Slots { get; set; }

    /// <summary>The same with all that the used templates bring.</summary>
    public int Size { get; set; }

    /// <summary>The template that this one is a variant of.</summary>
    private FilePlan? original => Root?.Template;

    public IEnumerable<string> AllParameters => original is null ? Parameters.Keys : Parameters.Keys.Concat(original.AllParameters);

    private IEnumerable<string> allIds => original is null ? Ids.Keys : Ids.Keys.Concat(original.allIds);

    public bool HasId(string id) => Ids.ContainsKey(id) || original?.HasId(id) == true;

    public void Report(int line, string message) => report(new ContentFault(name + Ending, line, message));

    /// <summary>The node at a path of ids, each further one within the template that is used at the one before.</summary>
    /// <returns>Null, or what is wrong with the path.</returns>
    public string? Find(ReadOnlySpan<string> path, out Address target)
    {
        target = default;

        if (!Ids.TryGetValue(path[0], out var node))
        {
            if (original?.HasId(path[0]) != true)
            {
                return $"{name} has no id \"{path[0]}\"." + Nearest.Hint(path[0], allIds);
            }

            var problem = original.Find(path, out target);
            target = target.Below(Root!);
            return problem;
        }

        if (path.Length == 1)
        {
            target = new Address([], node);
            return null;
        }

        if (node is not ObjectPlan { Template: { } template } user)
        {
            return $"\"{path[0]}\" uses no template in which there could be \"{path[1]}\".";
        }

        var inner = template.Find(path[1..], out target);
        target = target.Below(user);
        return inner;
    }

    /// <summary>What a parameter stands for; null if there is none of that name.</summary>
    public List<Parameter>? FindParameter(string parameter) =>
        Parameters.TryGetValue(parameter, out var targets) ? targets
        : original?.FindParameter(parameter)?.ConvertAll(target => target with { Target = target.Target.Below(Root!) });
}

/// <summary>What a template's parameter stands for: an attribute on one of its elements.</summary>
internal readonly record struct Parameter(Address Target, string Setting);
