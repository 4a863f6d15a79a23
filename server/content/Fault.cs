namespace vantrel.server.content;

/// <summary>What is wrong with a line of a content file.</summary>
internal readonly record struct Fault(Line Line, string Message)
{
    public override string ToString() => Line.Number == 0 ? $"{Line.File}: {Message}" : $"{Line.File}:{Line.Number}: {Message}";
}

/// <summary>A line does not say what it should; whoever reads it knows which line it is.</summary>
internal sealed class WordingException(string message) : FormatException(message);
