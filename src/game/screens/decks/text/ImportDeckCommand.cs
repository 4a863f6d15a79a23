using vantrel.notices;
using vrk.core.decks;

namespace vantrel.decks.text;

/// <summary>Makes a new deck that nobody has saved yet.</summary>
public abstract class ImportDeckCommand : Command
{
    /// <summary>Null unless that has succeeded.</summary>
    public DeckComponent? ImportedDeck { get; protected set; }

    public bool Succeeded => ImportedDeck is not null;

    /// <summary>Whether the player reads what is wrong with the deck. Else there was nothing to make one of.</summary>
    protected bool isExplained;

    /// <summary>What is wrong with the list, in words; null if it is none.</summary>
    protected string? fault;

    public void TellFailure()
    {
        if (!isExplained)
        {
            Toaster.Refuse(fault ?? "deckbuilder.import.failed");
        }
    }
}
