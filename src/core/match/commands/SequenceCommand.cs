using System.Text;

namespace vrk.core.match.commands;

/// <summary>A command built from a sequence of the match, with the commands of its parts in order.</summary>
public abstract class SequenceCommand(IReadOnlyList<Command> sequence) : Command
{
    public IReadOnlyList<Command> Sequence { get; } = sequence;

    /// <summary>A line for this command and for each below it, indented by how deep it lies.</summary>
    public string LogMessage()
    {
        var text = new StringBuilder();
        append(text, this, 0);
        return text.ToString();
    }

    private static void append(StringBuilder text, Command command, int depth)
    {
        text.Append(' ', depth * 2).Append(command).Append('\n');

        if (command is SequenceCommand sequence)
        {
            foreach (var child in sequence.Sequence)
            {
                append(text, child, depth + 1);
            }
        }
    }
}
