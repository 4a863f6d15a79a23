namespace vantrel.decks.select;

/// <summary>What a press on a deck means.</summary>
public enum DeckSelectAction
{
    Select = 0,
    Edit = 1,
    Delete = 2,
    Clone = 3,
    New = 4,
    Share = 5,
    CloneForFormat = 6,
}
