using vantrel.cards;
using vantrel.decks.formats;
using vrk.core.decks;

namespace vantrel.runs.line;

/// <summary>Tells which decks can be played in a run.</summary>
public static class EventDecks
{
    /// <summary>What the server has put together itself always can.</summary>
    public static bool IsValid(DeckComponent? deck, DeckFormatData format) => IsValid(deck, format, out _);

    /// <inheritdoc cref="IsValid(DeckComponent?, DeckFormatData)"/>
    public static bool IsValid(DeckComponent? deck, DeckFormatData format, out List<ValidationError> errors)
    {
        errors = [];
        return deck is not null
            && (format.GameMode is GameModes.Forge or GameModes.Crucible
                || Finder.FindOrThrow<DeckValidationProvider>().Allows(deck, format.DeckFormatID, out errors));
    }
}
