using vantrel.server.matches.decisions;

namespace vantrel.server.matches.offers;

/// <summary>A decision as it was offered to a client, who can answer it once.</summary>
/// <param name="Counter">The answer has the same one.</param>
/// <param name="IsDeclaring">Whether several units choose together whom they fight, once the player has begun with one.</param>
internal sealed record Offer(Decision Decision, int Counter, bool IsDeclaring);
