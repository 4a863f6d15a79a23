using vantrel.server.economy.ledger;

namespace vantrel.server.economy;

/// <summary>What things are worth, and what everybody begins with.</summary>
internal sealed record Economy(IReadOnlyList<Change> Beginning);
