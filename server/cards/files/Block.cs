/*
 * Splits a text into blocks of trimmed lines that keep their numbers in the file, by which readers
 * report faults. In yields no empty block, however many blank lines follow each other, so First
 * can rely on a line being there.
 */
namespace vantrel.server.cards.files;

/// <summary>Lines that belong together, up to an empty one. Lines that begin with "#" are comments.</summary>
internal sealed record Block(string File, IReadOnlyList<Line> Lines)
{
    public Line First => Lines[0];

    public static IEnumerable<Block> In(string file, string text)
    {
        var lines = new List<Line>();

        foreach (var (index, line) in text.Split('\n').Index())
        {
            // Also takes off the carriage return that Windows line ends leave after the split.
            var content = line.Trim();

            if (content == "" && lines.Count > 0)
            {
                yield return new Block(file, lines);
                // A new list instead of a cleared one, because the block just handed out holds the
                // old one.
                lines = [];
            }
            else if (content != "" && content[0] != '#')
            {
                lines.Add(new Line(index + 1, content));
            }
        }

        if (lines.Count > 0)
        {
            yield return new Block(file, lines);
        }
    }
}

/// <param name="Number">From 1.</param>
internal readonly record struct Line(int Number, string Text);
