using vantrel.server.matches.decisions;

namespace vantrel.server.matches.offers;

/// <summary>A decision as it was offered to a client, who can answer it once.</summary>
/// <param name="Counter">The answer has the same one.</param>
internal sealed record Offer(Decision Decision, int Counter);
