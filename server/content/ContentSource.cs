namespace vantrel.server.content;

/// <summary>What a <see cref="ContentReader{T}"/> reads. It also takes what is wrong with it, so that all faults are told together.</summary>
internal sealed class ContentSource(ContentSet content, IReadOnlyDictionary<string, string> texts)
{
    private readonly List<Fault> faults = [];

    /// <summary>In alphabetical order.</summary>
    public IEnumerable<string> Files => texts.Keys.Order(StringComparer.Ordinal);

    /// <summary>Those of all files.</summary>
    public IEnumerable<Block> Blocks => Files.SelectMany(BlocksOf);

    public IReadOnlyList<Fault> Faults => faults;

    /// <inheritdoc cref="ContentSet.Definitions"/>
    public int Definitions => content.Definitions;

    /// <summary>Nothing if there is no such file.</summary>
    public IEnumerable<Block> BlocksOf(string file) => Block.In(file, texts.GetValueOrDefault(file, ""));

    /// <summary>The faults of other content without which this can't be read.</summary>
    public ContentFilesException? Cause { get; private set; }

    /// <summary>
    /// Content of another kind, such as the cards. If that has faults this content can't be read either, but within <see cref="Check"/>
    /// and <see cref="Read"/> the other lines are looked at all the same, so that their faults are told too.
    /// </summary>
    public T Get<T>()
        where T : class => content.Get<T>();

    /// <summary>Reads a line. A <see cref="WordingException"/> becomes a fault of it, and so does whatever else it makes impossible.</summary>
    /// <returns>Whether there was none.</returns>
    public bool Check(Line line, Action read)
    {
        try
        {
            read();
            return true;
        }
        catch (ContentFilesException cause)
        {
            Cause = cause;
        }
        catch (Exception wrong)
        {
            Blame(line, wrong.Message);
        }

        return false;
    }

    public void Blame(Line line, string message) => faults.Add(new Fault(line, message));

    /// <summary>Reads a block in which the first words of each line say what the rest of it is about.</summary>
    /// <param name="block">The lines, in any order.</param>
    /// <param name="lines">What is done with the rest of a line, by its first words. It has to take all of it.</param>
    /// <param name="needed">Lines that must be there.</param>
    /// <returns>Whether nothing was wrong with it.</returns>
    public bool Read(Block block, IReadOnlyDictionary<string, Action<Phrase>> lines, params IEnumerable<string> needed)
    {
        var isRight = true;
        var found = new HashSet<string>();

        // One may begin another.
        string[] known = [.. lines.Keys.OrderByDescending(words => words.Length)];

        foreach (var line in block.Lines)
        {
            isRight &= Check(line, () =>
            {
                var phrase = new Phrase(line.Text);
                var subject = phrase.AcceptOneOf(known)
                    ?? throw new WordingException($"\"{phrase.Next}\" means nothing here.{Nearest.Hint(phrase.Next, known)}");
                found.Add(subject);
                lines[subject](phrase);

                if (!phrase.IsOver)
                {
                    throw phrase.Wrong("the end");
                }
            });
        }

        foreach (var missing in needed.Except(found))
        {
            isRight = false;
            Blame(block.First, $"A line with \"{missing}\" is missing.");
        }

        return isRight;
    }
}
