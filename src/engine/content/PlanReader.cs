namespace vrk.engine.content;

/// <summary>Reads a file, and first those that it uses and that nobody has read yet.</summary>
internal sealed class PlanReader(ContentFiles files, Plans.Shelf shelf)
{
    /// <summary>The files that are being read, each for the sake of the one before.</summary>
    private readonly List<string> reading = [];

    /// <inheritdoc cref="Plans.Find"/>
    public FilePlan? Find(string name)
    {
        if (shelf.Known.TryGetValue(name, out var plan))
        {
            return plan;
        }

        reading.Add(name);
        plan = read(name);
        reading.Remove(name);

        // If two threads have read it all others shall use the same.
        return shelf.Known.GetOrAdd(name, plan);
    }

    /// <summary>Finds a template for the file that is being read.</summary>
    /// <returns>Null, or why it can't be used there.</returns>
    public string? FindTemplate(string name, out FilePlan? template)
    {
        template = null;

        if (reading.Contains(name))
        {
            return $"The template would hold itself: {string.Join(" > ", reading.SkipWhile(outer => outer != name).Append(name))}.";
        }

        template = Find(name);
        return template?.Root is not null ? null : Missing("template", name);
    }

    /// <inheritdoc cref="Plans.Missing"/>
    public string Missing(string what, string name) =>
        files.Read(name + FilePlan.Ending) is null ? $"There is no {what} \"{name}\"." + files.Hint(name)
        : Find(name) is null ? $"The {what} \"{name}\" can't be read."
        : $"\"{name}\" is no {what}.";

    private FilePlan? read(string name)
    {
        var path = name + FilePlan.Ending;

        try
        {
            if (name == SharedValues.Name || files.Read(path) is not { } file || ElementReader.Read(file, path, files.Report) is not { } root)
            {
                return null;
            }

            shelf.Shared.Insert(root, path);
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
