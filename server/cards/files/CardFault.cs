namespace vantrel.server.cards.files;

/// <summary>What is wrong with a line of a card file.</summary>
internal readonly record struct CardFault(string File, int Line, string Message)
{
    public override string ToString() => $"{File}:{Line}: {Message}";
}

/// <summary>A line does not say what it should; whoever reads it knows which line it is.</summary>
internal sealed class WordingException(string message) : FormatException(message);
