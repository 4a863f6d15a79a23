/*
 * Holds the player's and the opponent's deck of a run, both null at first. Setting either one,
 * even to the deck it already has, marks the data as changed.
 */
using vrk.core.decks;

namespace vantrel.runs;

/// <summary>The decks of a run.</summary>
public sealed class EventAvatarData : VersionedDataComponent
{
    private DeckComponent? playerDeck;
    private DeckComponent? opponentDeck;

    /// <summary>Null as long as there is none.</summary>
    public DeckComponent? PlayerDeck
    {
        get => playerDeck;
        set
        {
            playerDeck = value;
            markDirty();
        }
    }

    /// <inheritdoc cref="PlayerDeck"/>
    public DeckComponent? OpponentDeck
    {
        get => opponentDeck;
        set
        {
            opponentDeck = value;
            markDirty();
        }
    }

    /// <summary>
    /// Runs both setters, the opponent's first, so the data is marked twice.
    /// </summary>
    public void Reset() => PlayerDeck = OpponentDeck = null;

    public override string ToString() => $"[EventAvatarData: PlayerDeck={playerDeck}, OpponentDeck={opponentDeck}]";
}
