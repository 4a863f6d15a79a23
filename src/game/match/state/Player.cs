namespace vantrel.match.state;

/// <summary>The two sides of a match: that of the player themselves, or of whomever they watch, and the other one.</summary>
public enum Player
{
    Player1 = 0,
    Player2 = 1,
}
