using System.Collections;
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.decks.model;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.commands;

/// <summary>Saves a copy of a deck, with a name that no other has.</summary>
public sealed class CloneDeckCommand(DeckInProgress deckInProgress, ISet<string> allDeckNames) : Command
{
    /// <summary>Of the context object that is there as long as a copy is being saved.</summary>
    public const string ContextName = "CloneDeckContext";

    /// <summary>As the server has it; null if it refused, which the player knows by then.</summary>
    public SerializableDeck? ClonedDeck { get; private set; }

    protected override IEnumerator execute()
    {
        yield return new CreateContext(ContextName);

        try
        {
            var deck = deckInProgress.DeckData;
            var copy = deck.ToSerializableDeck();
            copy.DeckID = SerializableDeck.EMPTY_DECKID;
            copy.Name = makeName(deck.TryGetOne<NameLookup>()?.Name ?? deck.Name);

            // With these it would have the name of the first one in all languages.
            copy.Attributes = new MutableAttributes(copy.Attributes.Where(static attribute =>
                attribute.Name != VantrelAttributes.DeckName.Key && attribute.Name != VantrelAttributes.UseDefaultDeckName.Key)).AsReadOnly;
            var save = new SaveNewDeckCommand(copy);
            yield return save;
            ClonedDeck = save.SavedDeck;
        }
        finally
        {
            ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        }
    }

    private string makeName(string name)
    {
        var copy = DeckNameUtil.CloneName(name, allDeckNames);

        while (copy.Length > DeckConstants.DeckNameCharacterLimit)
        {
            name = StringUtil.Begin(name, name.Length - 1);
            copy = DeckNameUtil.CloneName(name, allDeckNames);
        }

        return copy;
    }
}
