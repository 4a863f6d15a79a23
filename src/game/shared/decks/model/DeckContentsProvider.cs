using vantrel.decks.model.messages;
using vrk.core.decks;
using vrk.core.serverData;

namespace vantrel.decks.model;

/// <summary>Knows the decks that products contain. They have no data but their own.</summary>
[LoadedAtSignIn]
public sealed class DeckContentsProvider : ServerData<DisplayDecks>
{
    private readonly OrderedDictionary<DeckID, DeckComponent> all = [];

    /// <summary>Fails until they are loaded.</summary>
    public IReadOnlyDictionary<DeckID, DeckComponent> All =>
        Initialized ? all : throw new InvalidOperationException($"{GetType().FullName}:{Name} not initialized.");

    protected override void ask() => session.Write(new GetDisplayDecks());

    protected override void take(DisplayDecks answer)
    {
        all.Clear();

        foreach (var deck in answer.Decks)
        {
            all[deck.DeckID] = new DeckComponent(deck);
        }
    }

    protected override void forget() => all.Clear();
}
