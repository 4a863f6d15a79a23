namespace vrk.engine.content;

/// <summary>What the XML files say, each read once. Usable from every thread.</summary>
internal sealed class Plans(ContentFiles files)
{
    private readonly Lock door = new();
    private readonly Dictionary<string, FilePlan?> known = [];
    private SharedValues shared = new(files);

    /// <summary>The files that are being read, each for the sake of the one before.</summary>
    private readonly List<string> reading = [];

    /// <summary>What the file of that name says. Null if there is none, or if it can't be read, which was reported then.</summary>
    public FilePlan? Find(string name)
    {
        lock (door)
        {
            if (!known.TryGetValue(name, out var plan))
            {
                reading.Add(name);
                known[name] = plan = read(name);
                reading.Remove(name);
            }

            return plan;
        }
    }

    /// <summary>Finds a template for the file that is being read.</summary>
    /// <returns>Null, or why it can't be used there.</returns>
    public string? FindTemplate(string name, out FilePlan? template)
    {
        template = null;

        lock (door)
        {
            if (reading.Contains(name))
            {
                return $"The template would hold itself: {string.Join(" > ", reading.SkipWhile(outer => outer != name).Append(name))}.";
            }

            template = Find(name);
            return template?.Root is not null ? null : Missing("template", name);
        }
    }

    /// <summary>Says why there is nothing of that kind under a name.</summary>
    public string Missing(string what, string name) =>
        files.Read(name + FilePlan.Ending) is null ? $"There is no {what} \"{name}\"." + files.Hint(name)
        : Find(name) is null ? $"The {what} \"{name}\" can't be read."
        : $"\"{name}\" is no {what}.";

    /// <summary>Reads some files anew when they are asked for next, with all that use them, and looks again for those that there were not.</summary>
    /// <returns>The names of all of them.</returns>
    public IReadOnlySet<string> Forget(IReadOnlySet<string> names)
    {
        lock (door)
        {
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

            foreach (var name in old)
            {
                known.Remove(name);
            }

            return old;
        }
    }

    /// <summary>Reads the files anew that are asked for next.</summary>
    public void Forget()
    {
        lock (door)
        {
            known.Clear();
            shared = new SharedValues(files);
        }
    }

    private FilePlan? read(string name)
    {
        var path = name + FilePlan.Ending;

        try
        {
            if (name == SharedValues.Name || files.Read(path) is not { } file || ElementReader.Read(file, path, files.Report) is not { } root)
            {
                return null;
            }

            shared.Insert(root, path);
            return FileReader.Read(name, root, this, files);
        }
        catch (Exception failure)
        {
            // A class whose authored members contradict each other, for example.
            files.Report(new ContentFault(path, 0, failure.Message));
            return null;
        }
    }
}
