using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.decks.formats;
using vantrel.decks.formats.rules;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.collection;
using vrk.core.ids;
using vrk.core.switchboard;

namespace vantrel.tests.decks.formats;

/// <summary>Decks are written like "4a 2A": four regular copies of a card and two premium ones. The market follows a stroke.</summary>
public sealed class DeckRulesTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly KnownCards cards;
    private readonly HashSet<ArchetypeID> power = [id('p')];

    public DeckRulesTests()
    {
        game.AddService<FakeSession>().Connect();
        game.AddService<FeatureSwitchboard>();
        cards = game.AddService<KnownCards>();
        game.AddService<ArchetypeFamilyUtil>();
        add('a');
        add('A', VantrelAttributes.IsPremium.Factory(true), VantrelAttributes.Parent.Factory(new WrappedID(guid('a'))));
        add('b');
        add('d', VantrelAttributes.Disabled.Factory(true));
        add('m', VantrelAttributes.MarketRestrictions.Factory([new AttributePredicate
        {
            attributeMask = new AttributeMask { key = VantrelAttributes.Cost.Key, values = [3] },
        }]));
        add('r', VantrelAttributes.SpecialDeckRestrictions.Factory(["RegalMarket"]));
        add('x', VantrelAttributes.SpecialDeckRestrictions.Factory(["BlackMarket"]));
        add('3', VantrelAttributes.Cost.Factory(3));
        add('e', VantrelAttributes.MarketExempt.Factory(true));

        foreach (var filler in "fghijkl")
        {
            add(filler);
        }

        game.RunFrames(3);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("4a", "")]
    [InlineData("3a 2A", "InstanceErrorCode")] // All versions count together.
    [InlineData("3a 5b | 2a", "InstanceErrorCode InstanceErrorCode")] // The market too, and all that is wrong is told.
    [InlineData("60p", "")]
    [InlineData("1d", "DisabledCardErrorCode")]
    [InlineData("1a | 1b 1f 1g 1h 1i", "")]
    [InlineData("1a | 1b 1f 1g 1h 1i 1j", "MaxMarketCountErrorCode")]
    [InlineData("1r | 1b 1f 1g 1h 1i 1j 1k", "")]
    [InlineData("1r | 1b 1f 1g 1h 1i 1j 1k 1l", "MaxMarketCountErrorCode")]
    [InlineData("1a | 1A", "")]
    [InlineData("1a 1x | 1A", "BlackMarketRestrictionsErrorCode")]
    [InlineData("1e 1x | 1e", "")]
    [InlineData("1m | 1b", "MarketRestrictionsErrorCode")]
    [InlineData("1m | 1-3", "")]
    public void Deck_CompliesOrSaysWhyNot(string deck, string expected)
    {
        var validator = new DeckValidator(
            [new InstanceRule(4, power), new DisabledCardsRule()], [], [new MaxMarketCountRule(), new MarketRestrictionsRule(), new BlackMarketRule()]);
        Assert.Equal(expected.Length == 0, validator.Validate(read(deck), out var errors));
        Assert.Equal(expected, string.Join(' ', errors.Select(static error => (DeckValidationErrors.ErrorCodes)error.ErrorCode)));
    }

    /// <summary>Both ends are part of the share.</summary>
    [Theory]
    [InlineData("25p 50a", true)]
    [InlineData("50p 25a", true)]
    [InlineData("24p 51a", false)]
    [InlineData("51p 24a", false)]
    [InlineData("", false)]
    public void PowerIsAThirdToTwoThirds(string deck, bool isRight)
    {
        Assert.Equal(isRight, new ManaRule(1f / 3, 2f / 3, power).Validate(read(deck)["GeneralPile"], []));
        Assert.Equal(isRight, new ManaRule(0.3333f, 0.6667f, power).Validate(read(deck)["GeneralPile"], []));
    }

    [Fact]
    public void ExplainedErrors_NameTheCard_AndEachKindOnce()
    {
        var errors = new List<ValidationError>();
        var collection = game.AddService<Collection>();
        ((vrk.core.services.IConnectedService)collection).Connect(game.Find<SessionProvider>());
        Assert.False(new OwnedRule(collection, power).Validate(read("2a 1b 9p")["GeneralPile"], errors));
        Assert.Equal(2, errors.Count);
        Assert.Equal(["card a", 0, 2], errors[0].FormatArgs);
        Assert.Equal("validation.errors.unownedCard", ValidationError.Describe(errors));
    }

    private static Guid guid(char card) => new(card, 0, 0, new byte[8]);

    private static ArchetypeID id(char card) => new(guid(card));

    private static Dictionary<string, IReadOnlyDictionary<ArchetypeID, int>> read(string deck)
    {
        var piles = deck.Split('|');
        return new[] { "GeneralPile", "ConjurePile" }.Zip(piles).ToDictionary(static pile => pile.First, static pile => (IReadOnlyDictionary<ArchetypeID, int>)pile.Second
            .Split(' ', StringSplitOptions.RemoveEmptyEntries).ToDictionary(static card => id(card[^1]), static card => int.Parse(card.AsSpan(0, card.Length - 1).TrimEnd('-'), System.Globalization.CultureInfo.InvariantCulture)));
    }

    private void add(char card, params BaseAttribute[] attributes) => cards.Add(
        id(card),
        [VantrelAttributes.CardType.Factory(CardTypes.Unit), VantrelAttributes.Name.Factory(new($"card {card}")), VantrelAttributes.SetNumber.Factory(1), .. attributes]);
}
