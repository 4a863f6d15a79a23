using System.Collections.Concurrent;

namespace vrk.engine.content;

/// <summary>What the XML files say. Usable from every thread, and none waits for what another one reads.</summary>
internal sealed class Plans(ContentFiles files)
{
    /// <summary>Another one whenever files have changed, so that what a thread still reads of the old ones is not kept.</summary>
    private volatile Shelf shelf = new([], new SharedValues(files));

    /// <summary>What the file of that name says. Null if there is none, or if it can't be read, which was reported then.</summary>
    public FilePlan? Find(string name)
    {
        var present = shelf;
        return present.Known.TryGetValue(name, out var plan) ? plan : new PlanReader(files, present).Find(name);
    }

    /// <summary>Says why there is nothing of that kind under a name.</summary>
    public string Missing(string what, string name) => new PlanReader(files, shelf).Missing(what, name);

    /// <summary>
    /// The assets and templates that are needed to build what a file says, with what the members take that get them. What one of them
    /// needs itself comes before it.
    /// </summary>
    public List<(Type Type, string Name)> FindNeeds(string name)
    {
        var needs = new OrderedDictionary<(Type, string), bool>();
        var seen = new HashSet<string>();
        walk(name);
        return [.. needs.Keys];

        void walk(string name)
        {
            if (!seen.Add(name) || Find(name) is not { } plan)
            {
                return;
            }

            foreach (var used in plan.Used)
            {
                walk(used);
            }

            foreach (var need in plan.Named)
            {
                needs.TryAdd(need, true);
            }
        }
    }

    /// <summary>Reads some files anew when they are asked for next, with all that use them, and looks again for those that there were not.</summary>
    /// <returns>The names of all of them.</returns>
    public IReadOnlySet<string> Forget(IReadOnlySet<string> names)
    {
        var known = shelf.Known.ToArray();
        var old = new HashSet<string>(names);
        int count;

        do
        {
            count = old.Count;

            foreach (var (name, plan) in known)
            {
                if (plan is null || old.Overlaps(plan.Used))
                {
                    old.Add(name);
                }
            }
        }
        while (old.Count > count);

        shelf = shelf with { Known = new(known.Where(entry => !old.Contains(entry.Key))) };
        return old;
    }

    /// <summary>Reads the files anew that are asked for next.</summary>
    public void Forget() => shelf = new Shelf([], new SharedValues(files));

    /// <param name="Known">What was read, by the names of the files; null for those that there are not.</param>
    internal sealed record Shelf(ConcurrentDictionary<string, FilePlan?> Known, SharedValues Shared);
}
