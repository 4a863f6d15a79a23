namespace vantrel.server.content;

/// <summary>All content as its files had it at one moment, by what the <see cref="ContentReader{T}"/>s made of them.</summary>
internal sealed class ContentSet
{
    private static readonly Lazy<ContentSet> shipped = new(static () => Read(ContentFolder.Shipped));

    private readonly IReadOnlyDictionary<string, string> files;
    private readonly Dictionary<Type, Lazy<Reading>> readings;

    /// <summary>Reads each kind only when it is asked for.</summary>
    /// <param name="files">Their texts by their paths below the folder "content".</param>
    /// <param name="definitions">See <see cref="Definitions"/>.</param>
    public ContentSet(IReadOnlyDictionary<string, string> files, int definitions = 0)
    {
        this.files = files;
        Definitions = definitions;
        readings = ContentReader.All.ToDictionary(reader => reader.Result, reader => new Lazy<Reading>(() => read(reader)));
    }

    /// <summary>The shipped content as it was when somebody first asked for it.</summary>
    /// <exception cref="ContentFilesException">Something in it is wrong.</exception>
    public static ContentSet Shipped => shipped.Value;

    /// <summary>How many definitions of cards and products there are at least. Copies make up the number, to measure clients with.</summary>
    public int Definitions { get; }

    /// <summary>Reads all kinds in a folder that is laid out like the shipped one.</summary>
    /// <exception cref="ContentFilesException">Names all that is wrong in it.</exception>
    public static ContentSet Read(string folder, int definitions = 0)
    {
        var content = new ContentSet(ContentFolder.Read(folder), definitions);

        // Players wait for it. Whoever builds on another kind waits for that one alone.
        Parallel.ForEach(content.readings.Values, static reading => _ = reading.Value);
        var faults = content.readings.Values.SelectMany(reading => reading.Value.Faults).ToArray();
        return faults.Length == 0 ? content : throw new ContentFilesException(faults);
    }

    /// <summary>Whether any of the files, or how many there are, is another than there.</summary>
    public bool Differs(ContentSet other) => files.Count != other.files.Count || files.Except(other.files).Any();

    /// <exception cref="ContentFilesException">Something in its files is wrong, or in those of other content that it builds on.</exception>
    public T Get<T>()
        where T : class
    {
        var reading = readings[typeof(T)].Value;
        return (T?)reading.Result ?? throw reading.Cause ?? new ContentFilesException(reading.Faults);
    }

    private Reading read(ContentReader reader)
    {
        var source = new ContentSource(this, files.Where(file => reader.Reads(file.Key)).ToDictionary());
        var whole = new Line(reader.Path ?? reader.Result.Name, 0, "");

        if (!source.Files.Any() && reader.Path?.EndsWith('/') == false)
        {
            source.Blame(whole, "This file is missing.");
            return new Reading(null, source.Faults);
        }

        try
        {
            var result = reader.ReadAll(source);
            return new Reading(source is { Faults: [], Cause: null } ? result : null, source.Faults, source.Cause);
        }
        catch (ContentFilesException cause)
        {
            return new Reading(null, source.Faults, cause);
        }
        catch (WordingException wrong)
        {
            source.Blame(whole, wrong.Message);
            return new Reading(null, source.Faults);
        }
        catch (Exception fault)
        {
            // Nobody has thought of that yet, but whoever writes it has to know where to look.
            source.Blame(whole, $"Nothing can be made of it. {fault.GetType().Name}: {fault.Message}");
            return new Reading(null, source.Faults);
        }
    }

    /// <param name="Result">None if anything was wrong.</param>
    /// <param name="Cause">The faults of other content without which this can't be read.</param>
    private sealed record Reading(object? Result, IReadOnlyList<Fault> Faults, ContentFilesException? Cause = null);
}
