namespace vrk.engine.content;

/// <summary>What the XML files say, each read once. Threads that load ahead ask too.</summary>
internal sealed class Plans(Resources resources)
{
    private readonly Lock door = new();
    private readonly Dictionary<string, FilePlan?> known = [];

    /// <summary>The files that are being read, each for the sake of the one before.</summary>
    private readonly List<string> reading = [];

    /// <summary>What the file of that name says. Null if there is none, or if nothing of it can be read, which was reported then.</summary>
    public FilePlan? Find(string name)
    {
        lock (door)
        {
            if (!known.TryGetValue(name, out var plan))
            {
                reading.Add(name);

                try
                {
                    known[name] = plan = read(name);
                }
                finally
                {
                    reading.Remove(name);
                }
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
            return template is { Root: not null } ? null : resources.Missing("template", name);
        }
    }

    /// <summary>Reads the files anew that are asked for next.</summary>
    public void Forget()
    {
        lock (door)
        {
            known.Clear();
        }
    }

    private FilePlan? read(string name)
    {
        var path = name + ".xml";

        return resources.Read(path) is { } file && ElementReader.Read(file, path, resources.Report) is { } root
            ? FileReader.Read(name, root, this, resources.Report)
            : null;
    }
}
