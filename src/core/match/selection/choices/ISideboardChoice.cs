using vrk.core.decks;

namespace vrk.core.match.selection.choices;

/// <summary>The time between two games of a match, in which players change their decks.</summary>
public interface ISideboardChoice : ISelectionNode
{
    bool GoingFirst { get; }

    bool CanChooseOrder { get; }

    bool IsReady { get; }

    bool SideboardRequired { get; }

    SerializableDeck? InitialDeck { get; }

    void ChooseTurnOrder(bool first);

    void Ready();

    void Unready();

    void SelectDeck(SerializableDeck deck);
}
