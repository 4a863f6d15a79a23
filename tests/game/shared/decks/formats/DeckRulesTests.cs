/*
 * Checks deck rules, singly and as the validators that DeckValidationFactory puts together,
 * against small decks written as text. The constructor fills KnownCards with cards named by one
 * character, whose attributes set off one rule or another. A test turns its text into piles with
 * read, gets a validator from make or builds one, and compares the error codes in the order they
 * are reported. FakeSession plays the server, so what the player owns and which features are open
 * is known only after a test has it receive an answer.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.decks.formats.rules;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.collection;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.switchboard;

namespace vantrel.tests.decks.formats;

/// <summary>Decks are written like "4a 2A": four regular copies of a card and two premium ones. The market follows a stroke.</summary>
public sealed class DeckRulesTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly KnownCards cards;
    /// <summary>
    /// Cards handed to the rules as power. They are free of the copy limit, which is why "60p"
    /// passes a limit of four, and in ManaRule they are the share that is measured.
    /// </summary>
    private readonly HashSet<ArchetypeID> power = [id('p')];

    public DeckRulesTests()
    {
        game.AddService<FakeSession>().Connect();
        game.AddService<FeatureSwitchboard>();
        cards = game.AddService<KnownCards>();
        game.AddService<ArchetypeFamilyUtil>();
        add('a');
        // The parent ties the premium version to "a", so "3a 2A" counts as 3 + 2 = 5 copies and
        // breaks a limit of four.
        add('A', VantrelAttributes.IsPremium.Factory(true), VantrelAttributes.Parent.Factory(new WrappedID(guid('a'))));
        add('b');
        add('d', VantrelAttributes.Disabled.Factory(true));
        // With this card in the deck the market may hold only cards that cost 3: "1m | 1-3" passes
        // and "1m | 1b" does not.
        add('m', VantrelAttributes.MarketRestrictions.Factory([new AttributePredicate
        {
            attributeMask = new AttributeMask { key = VantrelAttributes.Cost.Key, values = [3] },
        }]));
        // Raises the market limit from five cards to seven: with "r" in the deck seven different
        // cards pass and eight fail, without it six already fail.
        add('r', VantrelAttributes.SpecialDeckRestrictions.Factory(["RegalMarket"]));
        // With this card in the deck, a card of the deck may not be in the market too. Versions
        // count as the same card, so "1a 1x | 1A" fails, while "1a | 1A" without "x" passes.
        add('x', VantrelAttributes.SpecialDeckRestrictions.Factory(["BlackMarket"]));
        add('3', VantrelAttributes.Cost.Factory(3));
        // Exempt from what "x" demands, so "1e 1x | 1e" passes.
        add('e', VantrelAttributes.MarketExempt.Factory(true));

        add('p', VantrelAttributes.CardType.Factory(CardTypes.Power));
        // Power as well, but unlike "p" it is held to four copies by the factory's validators:
        // "5q" gives an InstanceErrorCode where "5p" gives none.
        add('q', VantrelAttributes.CardType.Factory(CardTypes.Power), VantrelAttributes.AdvancedMana.Factory(true));
        add('z', VantrelAttributes.ColorList.Factory([Colors.Fire]));
        add('Z', VantrelAttributes.IsPremium.Factory(true), VantrelAttributes.Parent.Factory(new WrappedID(guid('z'))));

        // Red cards with nothing special about them, enough to fill decks that may hold one copy
        // of each. The letters left out are added with attributes of their own.
        foreach (var filler in "fghijklnos")
        {
            add(filler, VantrelAttributes.ColorList.Factory([Colors.Fire]));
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
        // Over both piles "3a 5b | 2a" has 3 + 2 = 5 copies of "a" and 5 of "b", so the limit of
        // four is reported twice, once for each card.
        var validator = new DeckValidator(
            [new InstanceRule(4, power), new DisabledCardsRule()], [], [new MaxMarketCountRule(), new MarketRestrictionsRule(), new BlackMarketRule()]);
        Assert.Equal(expected.Length == 0, validator.Validate(read(deck), out var errors));
        // The codes are joined in the order of the list, so changing the order of rules in a
        // validator can fail this test even when the same errors are found.
        Assert.Equal(expected, string.Join(' ', errors.Select(static error => (DeckValidationErrors.ErrorCodes)error.ErrorCode)));
    }

    /// <summary>The player has nine of each card, but none of "b". The hero of the tournament is "z", which is red like "f" to "s".</summary>
    [Theory]
    [InlineData("import", "5b", "InstanceErrorCode")]
    [InlineData("constructed", "50p 4f 4g 4h 4i 4j 4k 1l", "")]
    [InlineData("constructed", "50p 4f 4g 4h 4i 4j 3k 1b 1d", "DisabledCardErrorCode OwnedRuleErrorCode")]
    [InlineData("constructed", "1p 5q | 2f", "InstanceErrorCode MinCountErrorCode ManaErrorCode InstanceErrorCode")]
    [InlineData("draft", "30p 15b", "")]
    [InlineData("draft", "29p 15b | 2f", "MinCountErrorCode InstanceErrorCode")]
    [InlineData("draft in progress", "9b", "")]
    [InlineData("draft in progress", "99b 52p 1d", "DisabledCardErrorCode MaxCountErrorCode")]
    [InlineData("hero", "1p 4q 1f 1g 1h 1i 1j 1k 1l 1n 1o 1s", "MinCountErrorCode")]
    [InlineData("hero", "5q 2f 1g 1h 1i 1j 1k 1l 1n 1o", "InstanceErrorCode InstanceErrorCode MinCountErrorCode")]
    [InlineData("hero", "6p 1z 1f 1g 1h 1i 1j 1k 1l 1n 1o", "MinCountErrorCode ArchetypeExcludeErrorCode")]
    [InlineData("hero", "5p 1f 1g 1h 1i 1j 1k 1l 1n 1o 1s | 1Z", "MinCountErrorCode ArchetypeExcludeErrorCode")]
    [InlineData("hero", "1p 1a 1b", "OwnedRuleErrorCode ColorsErrorCode MinCountErrorCode")]
    [InlineData("hero in progress", "1b 1z", "")]
    [InlineData("hero in progress", "2f 4q", "InstanceErrorCode")]
    [InlineData("tournament", "30p 15b", "")]
    [InlineData("tournament", "29p 15b", "MinCountErrorCode")]
    [InlineData("tournament in progress", "99b 1d", "DisabledCardErrorCode")]
    [InlineData("sample hand", "50p 4f 4g 4h 4i 4j 4b 1l | 2f", "InstanceErrorCode")]
    [InlineData("sample hand", "30p 4b 1f", "MinCountErrorCode ManaErrorCode")]
    [InlineData("sample hand of a draft", "30p 15b | 2f", "")]
    public void EachKindOfDeck_HasItsRules(string kind, string deck, string expected)
    {
        game.AddService<ServerDataVersionProvider>();
        var collection = game.AddService<Collection>();
        ((vrk.core.services.IConnectedService)collection).Connect(game.Find<SessionProvider>());
        collection.Request();
        // Sent by hand as the server's answer to the request above. "b" is left out, so it counts
        // as not owned: constructed and hero decks report it, while imports, drafts and sample
        // hands let it pass.
        game.Find<FakeSession>().Receive(new CollectionCountFound
        {
            collectionCountList = [.. cards.All.Keys.Where(static card => card != id('b'))
                .Select(static card => new CollectionCount { archetypeID = card, tradable = 9 })],
        });
        // The hero validators take the chosen hero from this context, so it has to be there before
        // they check a deck. Neither "z" nor its premium version "Z" may then be in the deck or
        // market, and "a" and "b", which have no colours, do not fit it.
        ContextObjectUtil.CreateContextObject("TournamentContext").Add(new SelectedData<ArchetypeID>(id('z')));

        // Constructed "1p 5q | 2f" shows how errors add up: five "q" are one too many, six cards
        // are too few, a deck of nothing but power breaks the power share, and two "f" break the
        // market's own copy limit. In a draft, "29p 15b | 2f" is too small although 29 + 15 + 2 is
        // 46, because the market does not count towards the 45 cards that "30p 15b" reaches.
        make(kind).Validate(read(deck), out var errors);
        Assert.Equal(expected, string.Join(' ', errors.Select(static error => (DeckValidationErrors.ErrorCodes)error.ErrorCode)));
    }

    [Fact]
    public void UniqueCards_HaveALimitOfTheirOwn()
    {
        add('u', VantrelAttributes.SupertypeList.Factory([Supertypes.Unique]));
        var errors = new List<ValidationError>();
        // The limit of one is for unique cards, so four copies of "a" do not matter here.
        Assert.True(new UniqueRule(1).Validate(read("1u 4a")["GeneralPile"], errors));
        Assert.False(new UniqueRule(1).Validate(read("2u 4a")["GeneralPile"], errors));
        // Both calls write to the same list, so the single error also proves that the first call
        // added none.
        Assert.Equal("card u", Assert.Single(Assert.Single(errors).FormatArgs));
    }

    /// <summary>While a deck is built, only what must go again is an error.</summary>
    [Fact]
    public void NewMarketRules_HoldForUnfinishedDecksToo()
    {
        // The same card once in the deck and once in the market, which is allowed until the
        // feature is open.
        var deck = read("1f | 1f");
        Assert.True(make("draft in progress").Validate(deck));

        game.Find<FeatureSwitchboard>().Request();
        game.Find<FakeSession>().Receive(new AllFeatureStatuses_v2 { Open = [new Feature { FeatureName = "newmarketrules" }] });
        // The validator is asked for again after the feature has opened. Unfinished decks now fail
        // as well, while an import with the same cards still passes.
        Assert.False(make("draft in progress").Validate(deck));
        Assert.False(make("hero in progress").Validate(deck));
        Assert.True(make("import").Validate(deck));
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
        // 25 of 75 is exactly a third and 50 of 75 exactly two thirds, while 24 and 51 give 0.32
        // and 0.68. As a float, 1f / 3 lies slightly above a third, so a share worked out in
        // double and compared directly would wrongly fall below it. An empty pile has no share and
        // does not pass.
        Assert.Equal(isRight, new ManaRule(1f / 3, 2f / 3, power).Validate(read(deck)["GeneralPile"], []));
        // Bounds rounded to four digits lie just outside the exact thirds and must give the same
        // answers.
        Assert.Equal(isRight, new ManaRule(0.3333f, 0.6667f, power).Validate(read(deck)["GeneralPile"], []));
    }

    [Fact]
    public void ExplainedErrors_NameTheCard_AndEachKindOnce()
    {
        var errors = new List<ValidationError>();
        var collection = game.AddService<Collection>();
        ((vrk.core.services.IConnectedService)collection).Connect(game.Find<SessionProvider>());
        // No counts have been received, so the player owns nothing. "a" and "b" give an error
        // each, and "p" gives none because it is in the power set.
        Assert.False(new OwnedRule(collection, power).Validate(read("2a 1b 9p")["GeneralPile"], errors));
        Assert.Equal(2, errors.Count);
        // The arguments are the card's name, how many are owned and how many the deck holds.
        Assert.Equal(["card a", 0, 2], errors[0].FormatArgs);
        Assert.Equal("validation.errors.unownedCard", ValidationError.Describe(errors));
    }

    /// <summary>
    /// Maps the names used in the test data to the factory's validators. A name without an arm of
    /// its own, such as "sample hand of a draft", gets the draft's sample hand, so a new kind needs
    /// its arm above the last one.
    /// </summary>
    private static DeckValidator make(string kind) => kind switch
    {
        "import" => DeckValidationFactory.GetImportValidator(),
        "constructed" => DeckValidationFactory.GetConstructedValidator(),
        "draft" => DeckValidationFactory.GetDraftValidator(),
        "draft in progress" => DeckValidationFactory.GetInProgressDraftValidator(),
        "hero" => DeckValidationFactory.GetHeroValidator(),
        "hero in progress" => DeckValidationFactory.GetInProgressHeroValidator(),
        "tournament" => DeckValidationFactory.GetLimitedTournamentValidator(DeckConstants.Draft),
        "tournament in progress" => DeckValidationFactory.GetLimitedTournamentInProgressValidator(DeckConstants.Draft),
        "sample hand" => DeckValidationFactory.GetSampleHandValidator(new DeckFormatData("Ruvavo", GameModes.Casual, null, allowFormatChange: false))!,
        _ => DeckValidationFactory.GetSampleHandValidator(new DeckFormatData("Ruvavo", GameModes.Draft, null, allowFormatChange: false))!,
    };

    /// <summary>
    /// The character code becomes the first part of the Guid, 97 for "a" and 65 for "A", so the two
    /// cases are different cards.
    /// </summary>
    private static Guid guid(char card) => new(card, 0, 0, new byte[8]);

    private static ArchetypeID id(char card) => new(guid(card));

    /// <summary>
    /// Turns "1m | 1-3" into a GeneralPile with one "m" and a ConjurePile with one "3". The last
    /// character of an entry is the card and the rest its count, from which a closing dash is cut;
    /// the dash keeps a digit card apart from its number. Zip stops at the shorter side, so a deck
    /// without a stroke has no ConjurePile at all. Naming a card twice in one pile throws, as the
    /// keys must differ.
    /// </summary>
    private static Dictionary<string, IReadOnlyDictionary<ArchetypeID, int>> read(string deck)
    {
        var piles = deck.Split('|');
        return new[] { "GeneralPile", "ConjurePile" }.Zip(piles)
            .ToDictionary(static pile => pile.First, static pile => (IReadOnlyDictionary<ArchetypeID, int>)pile.Second
            .Split(' ', StringSplitOptions.RemoveEmptyEntries).ToDictionary(
                static card => id(card[^1]),
                static card => int.Parse(card.AsSpan(0, card.Length - 1).TrimEnd('-'), System.Globalization.CultureInfo.InvariantCulture)));
    }

    /// <summary>
    /// The given attributes come after the defaults, and the tests rely on the later one counting:
    /// "p" gets Unit first and then Power. The name "card p" is what error messages show.
    /// </summary>
    private void add(char card, params BaseAttribute[] attributes) => cards.Add(
        id(card),
        [
            VantrelAttributes.CardType.Factory(CardTypes.Unit),
            VantrelAttributes.Name.Factory(new($"card {card}")),
            VantrelAttributes.SetNumber.Factory(1),
            .. attributes,
        ]);
}
