namespace vantrel.tournaments.bracket;

/// <summary>Marks a place in a live round that somebody can still take.</summary>
public sealed class FreeSeat : DataComponent;
