using vantrel.server.decks;

namespace vantrel.server.matches.messages;

/// <summary>Others begin to watch the player.</summary>
internal sealed record BeingObservedBy(Guid[] AccountIDs);

internal sealed record StopBeingObservedBy(Guid[] AccountIDs);

/// <summary>The player watches no longer. It travels alone.</summary>
/// <param name="Reason">"Kicked" if the one whom they watched wanted it so.</param>
internal sealed record StoppedObserving(string Reason) : GameMessage;

/// <summary>The player watches as staff do, and sees what both hold.</summary>
internal sealed record AdminObservingGame;

/// <summary>What both play with.</summary>
internal sealed record ObservingDecks(Dictionary<Guid, SerializableDeck> Decks);
