/*
 * Checks what DeckTrackerProvider reports to viewers while cards leave and enter a deck of three.
 * The constructor registers the services, makes two cards and sets the deck list last, so each
 * test starts with two hounds and a king. Tests change the tracker through RemoveCards and
 * AddCards, and read it back through seen, which flattens the data from look into a line of names
 * and counts.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.decks.tracker;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.decks.tracker;

namespace vantrel.tests.decks.tracker;

/// <summary>What those who watch a player hear of their deck.</summary>
public sealed class DeckTrackerTests : IDisposable
{
    private static readonly Dictionary<string, TwitchPileDefinition> left = new() { ["GeneralPile"] = new("deck", DeckDisplayMode.Fallback) };

    private readonly HeadlessGame game = new();
    private readonly DeckTrackerProvider tracker;
    private readonly ArchetypeID hound;
    private readonly ArchetypeID king;

    public DeckTrackerTests()
    {
        game.AddService<SessionProvider>();
        var cards = game.AddService<KnownCards>();
        hound = add("Hound", 2);
        king = add("King", 9);
        tracker = game.AddService<DeckTrackerProvider>();
        tracker.DeckTrackerSource = new VantrelDeckTrackerSource();
        // The king goes in first although the tests expect the hounds first, so a list in the
        // pile's own order would fail.
        tracker.SetDeckList(new DeckComponent(new SerializableDeck { Piles = { ["GeneralPile"] = [king, hound, hound] } }), piles: null);

        ArchetypeID add(string name, int cost) => cards.Add(
            VantrelAttributes.Name.Factory(new LocalizableText(name)), VantrelAttributes.Cost.Factory(cost),
            VantrelAttributes.CardType.Factory(CardTypes.Unit)).ArchetypeID;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Cards_AreCounted_AsTheyComeAndGo()
    {
        Assert.Equal("Hound 2, King 1", seen());
        // Without a change in between, the second call has to return the very same object, not
        // just an equal one.
        Assert.Same(look(), look());

        // Three are taken from two: the current count stops at 0, the removed count keeps 3. One
        // card added later therefore gives 1, not 2 - 3 + 1 = 0.
        tracker.RemoveCards(hound, "GeneralPile", 3);
        Assert.Equal((0, 3), (tracker.DeckList[0].Card.CurrentCount, tracker.DeckList[0].Card.RemovedCount));
        Assert.Equal("King 1", seen());
        tracker.AddCards(hound, "GeneralPile", 1);
        Assert.Equal("Hound 1, King 1", seen());
    }

    [Fact]
    public void DeckThatIsShownAsItWas_DoesNotFollowTheMatch()
    {
        tracker.DisplayMode = DeckDisplayMode.FullStatic;
        tracker.RemoveCards(king, "GeneralPile", 1);
        Assert.Equal("Hound 2, King 1", seen());
        // With ignoreStatic the change gets through even in the static mode, and the new pile's
        // entry comes last in the list.
        tracker.AddCards(king, "voidP1", 1, ignoreStatic: true);
        Assert.Equal("voidP1", tracker.DeckList[^1].Pile);
    }

    private TwitchDeckData look() => tracker.GetDeckForTwitch(DeckDisplayMode.FullLive, left, static _ => DeckDisplayMode.FullLive);

    private string seen() => string.Join(", ", look().Piles!["deck"].Select(static card => $"{card.Name} {card.CurrentCount}"));
}
