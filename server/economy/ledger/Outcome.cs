namespace vantrel.server.economy.ledger;

/// <summary>What came of an event that was to be entered.</summary>
/// <param name="Changes">What the account got and lost through the event; nothing if it was refused.</param>
/// <param name="Missing">How much more the account would have needed. Then nothing was stored, and the event can be entered once it has that.</param>
/// <param name="IsRepeated">
/// Whether the event was entered before. The client knows its items by now: an answer that has them must not go out once more, or they
/// would count twice.
/// </param>
internal sealed record Outcome(IReadOnlyList<Change> Changes, IReadOnlyList<Change> Missing, bool IsRepeated = false)
{
    public bool IsRefused => Missing.Count > 0;
}
