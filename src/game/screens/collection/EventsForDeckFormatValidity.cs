using vantrel.decks.formats;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.collection;

/// <summary>Tells of each card that comes whether decks of a format may have it. A format that nobody knows allows all.</summary>
public sealed class EventsForDeckFormatValidity : Subscriber<ArchetypeComponent>
{
    [Authored]
    private string deckFormatID = "";

    [Authored]
    private SceneEvent onValid = new();

    [Authored]
    private SceneEvent onInvalid = new();

    protected override void modelChanged()
    {
        var isInvalid = Finder.TryFind(out DeckValidationProvider? formats)
            && formats.GetAllowedCards(new DeckFormatID(deckFormatID))?.ValidateArchetype(Model!) == false;
        (isInvalid ? onInvalid : onValid).Invoke();
    }
}
