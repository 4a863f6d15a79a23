using vantrel.server.cards.files;

namespace vantrel.server.cards;

/// <summary>The card files cannot be used. Every fault is named, each on a line.</summary>
public sealed class CardFilesException : FormatException
{
    internal CardFilesException(IEnumerable<CardFault> faults)
        : base(string.Join('\n', faults.OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line)))
    {
    }
}
