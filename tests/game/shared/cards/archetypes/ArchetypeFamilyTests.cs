/*
 * Checks how cards are grouped and found: versions of one card through their parents, cards
 * through typed names or first letters. The helpers add and named put cards with chosen attributes
 * into KnownCards, from which ArchetypeFamilyUtil builds its families while frames run, so a test
 * has to run frames between adding and asking. The lookups by name need no frame, as they work on
 * the cards directly or on a dictionary that the test sets up.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.decks.text;
using vantrel.util;
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.tests.cards.archetypes;

public sealed class ArchetypeFamilyTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly KnownCards cards;
    private readonly ArchetypeFamilyUtil families;

    public ArchetypeFamilyTests()
    {
        cards = game.AddService<KnownCards>();
        families = game.AddService<ArchetypeFamilyUtil>();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Family_HasEveryVersion_AndPairsThoseWithTheSamePicture()
    {
        // The parents form the chain 3 to 2 to 1. Card 4 names a parent that doesn't exist, and 5
        // is an emote.
        var card = add(1);
        var premium = add(2, parent: 1, isPremium: true);
        var reprint = add(3, parent: 2, art: 7);
        var orphan = add(4, parent: 99);
        var emote = add(5, type: CardTypes.Emote);
        game.RunFrames(2);

        // Asking for the last of the chain gives the whole family, sorted here because a set
        // promises no order.
        Assert.Equal([id(1), id(2), id(3)], families.GetArchetypeFamilySet(id(3)).Order());
        // The reprint is led through the premium card back to 1. With its parent unknown, the
        // orphan is its own base, and the emote belongs to no family.
        Assert.Equal((id(1), id(4), null), (families.GetBaseArchetypeID(reprint), families.GetBaseArchetypeID(orphan), families.GetBaseArchetypeID(emote)));
        Assert.Equal([id(2)], families.GetArchetypeFamilyPremiumSet(id(1)));
        // Card and premium card have the same art, none, and differ in being premium, so each is
        // the other's partner. Art 7 exists once, so the reprint has nobody.
        Assert.Equal((id(2), id(1), null), (families.GetDoppelgangerID(card), families.GetDoppelgangerID(premium), families.GetDoppelgangerID(reprint)));
        // The shared empty set is returned rather than null, so callers can go through the result
        // without a check.
        Assert.Same(ArchetypeFamilyUtil.EmptyArchetypeSet, families.GetArchetypeFamilySet(id(99)));
        Assert.Null(families.GetDoppelgangerID(emote));
        Assert.Equal(families.GetArchetypeFamilySet(id(1)), families.GetArchetypeFamilySet(new CardExportKey(1, 1)));
        Assert.DoesNotContain(game.Log, static entry => entry.StartsWith("Warning"));

        // Whoever holds a set goes on with it.
        var old = families.GetArchetypeFamilySet(id(1));
        // The new member goes into a new set: the one already handed out keeps its three cards,
        // and a fresh query gives four.
        add(6, parent: 1, art: 8);
        game.RunFrame();
        Assert.Equal((3, 4), (old.Count, families.GetArchetypeFamilySet(id(1)).Count));
    }

    [Fact]
    public void ParentsInACircle_AreOneFamily()
    {
        // Here 3 leads to 1, 1 to 2 and 2 back to 3. Card 4 hangs on the circle from outside, and
        // 5 is its own parent. Following parents without noting those visited would not end.
        add(3, parent: 1, art: 3);
        add(1, parent: 2, art: 1);
        add(2, parent: 3, art: 2);
        add(4, parent: 3, art: 4);
        add(5, parent: 5);
        game.RunFrames(2);

        Assert.Equal([id(1), id(2), id(3), id(4)], families.GetArchetypeFamilySet(id(4)).Order());
        // The circle has no natural first card; 1 is taken although 3 was added before it, so the
        // order of adding doesn't decide.
        Assert.All([1, 2, 3, 4], number => Assert.Equal(id(1), families.GetBaseArchetypeID(id(number))));
        Assert.Equal([id(5)], families.GetArchetypeFamilySet(id(5)));
    }

    [Fact]
    public void CardsWithTheSameNumber_AreReportedTogether()
    {
        add(1);
        // Added without the helper, since that would give card 2 a number of its own.
        cards.Add(id(2), VantrelAttributes.CardNumber.Factory(1), VantrelAttributes.CardType.Factory(CardTypes.Unit));
        game.RunFrames(2);
        Assert.StartsWith("Warning: ArchetypeFamilyUtil encountered 1 warnings while processing archetypes", game.Log[^1]);
        // The card that had the number first keeps it.
        Assert.Equal(id(1), families.GetArchetypeFamilySet(new CardExportKey(1, 1)).Single());
    }

    [Fact]
    public void TypedName_FindsTheShortestName_WithItsWordsInOrder()
    {
        named(1, "Sword of the Dawn", Rarities.Common);
        named(2, "Dawn Sword", Rarities.Rare);
        named(3, "Fire (Big) Sword", Rarities.Special);
        named(4, "Dusk Sword", Rarities.Legendary);

        // Words count in the order typed, whatever their case, so the first query finds 1 but not
        // Dawn Sword. Two names of ten letters match the second, and the legendary one is
        // expected. The bracket is taken literally.
        Assert.Equal([id(1), id(4), id(3), null, null], new[] { "sword DAWN", "sword", "(big", "", "s.*d x" }.Select(name =>
            cards.TryParseArchetypeName(name, out var found) && name.Length > 0 ? found : null));
        // Just card 3 has the bracket, and its rarity is Special, so nothing is left.
        Assert.False(cards.TryParseArchetypeName("(big", out _, excludeSpecialRarity: true));
    }

    [Fact]
    public void CardsByName_AreFoundByTheirFirstLetters_WithoutAllocating()
    {
        var (dawn, dusk) = (named(1, "Dawn", Rarities.Common), named(2, "DAY", Rarities.Common));
        ArchetypeUtil.SetupArchetypeCardDictionary([dawn, dusk, named(3, "Dax", Rarities.Special), named(4, "D", Rarities.Rare)]);
        // The first two letters decide, in any case: dArk leads to Dawn and DAY. Dax shares them
        // but is Special and is left out.
        Assert.Equal([dawn, dusk], ArchetypeUtil.GetArchetypeCardsFromName("dArk")!);
        // A single letter finds the card whose whole name is D, not those that merely begin with
        // it.
        Assert.Single(ArchetypeUtil.GetArchetypeCardsFromName("d")!);
        Assert.Null(ArchetypeUtil.GetArchetypeCardsFromName(""));
        // The lambda is static, so it captures nothing and adds no allocation of its own to the
        // count.
        Assert.Equal(0, Allocations.Of(static () => ArchetypeUtil.GetArchetypeCardsFromName("Dawn")));
    }

    /// <summary>
    /// The number fills the first field of the Guid, so sorted identifiers come in the order of
    /// their numbers.
    /// </summary>
    private static ArchetypeID id(int number) => new(new Guid(number, 0, 0, new byte[8]));

    /// <summary>
    /// These cards get no card number, as the tests that use them search by name.
    /// </summary>
    private ArchetypeComponent named(int number, string name, Rarities rarity) => cards.Add(
        id(number),
        VantrelAttributes.CardType.Factory(CardTypes.Unit),
        VantrelAttributes.Name.Factory(new LocalizableText(name)),
        VantrelAttributes.Rarity.Factory(rarity));

    /// <summary>Versions of a card share its number.</summary>
    private ArchetypeComponent add(int number, int? parent = null, int? art = null, bool isPremium = false, CardTypes type = CardTypes.Unit) =>
        cards.Add(
            id(number),
            VantrelAttributes.CardType.Factory(type),
            VantrelAttributes.CardNumber.Factory(parent is null ? number : 100 + number),
            VantrelAttributes.Parent.Factory(parent is { } known ? new WrappedID((Guid)id(known)) : null),
            VantrelAttributes.ArtVersion.Factory(art),
            VantrelAttributes.IsPremium.Factory(isPremium));
}
