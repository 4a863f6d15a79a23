using System.Diagnostics.CodeAnalysis;

namespace vrk.engine.content;

/// <summary>What lies under "content", loaded by name: the path below that folder, without the ending.</summary>
public sealed class Resources : ISceneSource
{
    private readonly Engine game;
    private readonly Dictionary<string, FilePlan?> plans = [];
    private readonly List<string> reading = [];
    private readonly Dictionary<string, SceneObject?> templates = [];
    private readonly HashSet<ContentFault> reported = [];

    internal Resources(Engine game) => this.game = game;

    /// <summary>Told of every fault once, instead of the log.</summary>
    public Action<ContentFault>? Faults { get; set; }

    /// <summary>
    /// A template, as the scene object, a component or an interface on its root. There is one for each name; copy it.
    /// Null, and one log entry, if there is none.
    /// </summary>
    public T? Load<T>(string name)
        where T : class
    {
        game.CheckThread();
        var found = Find(typeof(T), name, out var problem);

        if (problem is not null)
        {
            Report(new ContentFault(name, 0, problem));
        }

        return (T?)found;
    }

    bool ISceneSource.Build(string name)
    {
        if (FindPlan(name, out _, isScene: true) is not { } plan)
        {
            return false;
        }

        new Building(plan, this).MakeScene();
        return true;
    }

    internal void Report(ContentFault fault)
    {
        lock (reported)
        {
            if (!reported.Add(fault))
            {
                return;
            }
        }

        if (Faults is { } listener)
        {
            listener(fault);
        }
        else
        {
            Log.Error(fault.Line == 0 ? fault.Message : fault.ToString());
        }
    }

    /// <summary>What a member of the type gets when a file names a template or asset.</summary>
    internal object? Find(Type type, string name, out string? problem)
    {
        var root = template(name, out problem);

        if (!root.Exists() || type == typeof(SceneObject))
        {
            return root;
        }

        foreach (var component in root.Components)
        {
            if (type.IsInstanceOfType(component))
            {
                return component;
            }
        }

        problem = $"The template \"{name}\" has no {type.Name}.";
        return null;
    }

    internal FilePlan? FindPlan(string name, out string? problem, bool isScene = false)
    {
        problem = null;

        if (reading.Contains(name))
        {
            problem = $"{name} uses itself: {string.Join(" > ", reading.SkipWhile(outer => outer != name))} > {name}.";
            return null;
        }

        if (!plans.TryGetValue(name, out var plan))
        {
            reading.Add(name);
            plans[name] = plan = read(name);
            reading.RemoveAt(reading.Count - 1);
        }

        if (plan is null || plan.IsScene != isScene)
        {
            problem = $"There is no {(isScene ? "scene" : "template")} \"{name}\".";
            return null;
        }

        return plan;
    }

    private FilePlan? read(string name)
    {
        var path = Path.Combine(game.Host.ContentFolder, name + ".xml");

        if (!File.Exists(path))
        {
            return null;
        }

        using var file = File.OpenRead(path);
        return ElementReader.Read(file, name + ".xml", Report) is { } root ? FileReader.Read(this, name, root) : null;
    }

    private SceneObject? template(string name, out string? problem)
    {
        problem = null;

        if (templates.TryGetValue(name, out var known))
        {
            return known;
        }

        if (FindPlan(name, out problem) is not { } plan)
        {
            return null;
        }

        var building = new Building(plan, this);
        var root = game.Scenes.MakeInert(() => building.MakeRoot());

        // Known before its members are set, since these may mean the template itself.
        templates.Add(name, root);
        game.Scenes.MakeInert(() =>
        {
            building.Fill();
            return root;
        });
        return root;
    }
}
