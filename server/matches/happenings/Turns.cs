using vantrel.server.cards;

namespace vantrel.server.matches.happenings;

/// <param name="First">Who has the first turn.</param>
internal sealed record MatchBegan(int First) : Happening;

/// <summary>A player gets a first hand.</summary>
internal sealed record HandDealt(int Seat) : Scope;

/// <summary>A player puts back the first hand and takes another one.</summary>
internal sealed record HandRedrawn(int Seat) : Scope;

internal sealed record HandKept(int Seat) : Happening;

/// <summary>Both have decided, and each takes the cards into the hand.</summary>
internal sealed record HandTaken(int Seat) : Scope;

internal sealed record TurnBegan(int Seat, int Round) : Happening;

/// <param name="Main">Which main phase of the turn it is.</param>
internal sealed record PhaseBegan(Phase Phase, int Main) : Happening;

/// <summary>Cards are drawn.</summary>
internal sealed record Draw(int Seat) : Scope;

internal sealed record Discard(int Seat) : Scope;

/// <summary>The deck is looked through for a card.</summary>
internal sealed record Search(int Seat) : Scope;

internal sealed record Shuffled(int Seat) : Happening;

internal sealed record InfluenceGained(int Seat, Color Color) : Happening;

/// <summary>So many abilities set each other off that the rest of them was dropped.</summary>
internal sealed record LoopStopped : Happening;

/// <param name="Winner">None if both lost at once.</param>
internal sealed record MatchEnded(int? Winner, Ending Why) : Happening;

internal enum Ending
{
    Health,
    EmptyDeck,
    Resigned,

    /// <summary>There was only one turn to win in.</summary>
    TooLate,
}
