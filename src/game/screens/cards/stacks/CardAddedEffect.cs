using vantrel.deckEditor;
using vantrel.decks.model;

namespace vantrel.cards.stacks;

/// <summary>Raises an event whenever a copy of the card comes into the deck or its market.</summary>
public sealed class CardAddedEffect : VersionedSubscriber<ArchetypeStack>
{
    [Authored]
    private SceneEvent OnCardAdded = new();

    private DeckEditScene? deckEditScene;

    /// <summary>Null for a card that has just come.</summary>
    private int? cachedDeckCount;

    protected override ulong version =>
        deckEditScene.Exists() ? base.version + deckEditScene.Model.Deck.CountsVersion + deckEditScene.Model.Market.CountsVersion : base.version;

    protected override void start() => Finder.TryFind(out deckEditScene);

    protected override void modelChanged() => cachedDeckCount = null;

    protected override void dirtyUpdate()
    {
        if (!deckEditScene.Exists())
        {
            return;
        }

        var card = Model!.ActiveArchetypeID;
        var count = deckEditScene.Model.Deck.CardCounts.GetValueOrDefault(card) + deckEditScene.Model.Market.CardCounts.GetValueOrDefault(card);

        if (cachedDeckCount < count)
        {
            OnCardAdded.Invoke();
        }

        cachedDeckCount = count;
    }
}
