namespace vantrel.server.content;

/// <summary>Lines that belong together, up to an empty one. Lines that begin with "#" are comments.</summary>
internal sealed record Block(IReadOnlyList<Line> Lines)
{
    public Line First => Lines[0];

    public static IEnumerable<Block> In(string file, string text)
    {
        var lines = new List<Line>();

        foreach (var (index, line) in text.Split('\n').Index())
        {
            var content = line.Trim();

            if (content == "" && lines.Count > 0)
            {
                yield return new Block(lines);
                lines = [];
            }
            else if (content != "" && content[0] != '#')
            {
                lines.Add(new Line(file, index + 1, content));
            }
        }

        if (lines.Count > 0)
        {
            yield return new Block(lines);
        }
    }
}

/// <param name="File">Its path below the folder "content".</param>
/// <param name="Number">From 1; 0 for the file as a whole.</param>
internal readonly record struct Line(string File, int Number, string Text);
