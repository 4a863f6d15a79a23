/*
 * Checks the texts that a card derives from its attributes: keywords, rules and abilities in
 * CardTextLookup, the type line in CardTypeData. The constructor connects a fake session, feeds it
 * the game terms and gives the localizer its words; the providers pass both on to the cards that
 * make builds. The tests then change abilities, attributes or words and read DisplayText again,
 * which must follow without a new card.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.abilities;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.gameTerms;
using vrk.core.match;

namespace vantrel.tests.cards;

public sealed class CardTextTests : IDisposable
{
    /// <summary>
    /// Shared by the tests and describe, so that a second description replaces the first one of the
    /// same ability.
    /// </summary>
    private static readonly AbilityID ability = new("2f0f6b0e-6f0c-4b52-9e1d-3a7c5c1d0b01");

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;

    public CardTextTests()
    {
        session = game.AddService<FakeSession>();
        // Both sources are attached before the session connects and receives anything, so that
        // they hear the terms sent below.
        game.AddService<VantrelGameTermsProvider>().SetSource(new ZarnGameTermsSource(session));
        game.AddService<AbilitiesProvider>().SetSource(new ZarnAbilitiesSource(session, new BasicAbilityFactory()));
        session.Connect();
        session.Receive(new GameTermsAsDict
        {
            Dict = { ["keywords"] = ["Flying", "Overwhelm", "Warcry"], ["subtypes"] = ["Elf", "Spell"], ["battleskills"] = ["Warcry"] },
        });
        // Terms without an entry here, such as Mystic, show under their own name. The entry ending
        // in multi takes the count of a repeated keyword.
        L.Localizer.SetPairs(new Dictionary<string, string>
        {
            ["enum.vantrel.enums.keywords.flying"] = "Soaring",
            ["enum.vantrel.enums.keywords.overwhelm"] = "Overwhelming",
            ["enum.vantrel.enums.keywords.warcry.multi"] = "Warcry {0}",
            ["enum.vantrel.enums.subtypes.elf"] = "Elven",
            ["enum.vantrel.enums.specialtypes.fastspell"] = "Quick Spell",
            ["card.text"] = "Draw a card.",
        });
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Text_HasKeywordsThenTheCardsOwnThenItsAbilities_AndFollowsThem()
    {
        session.Receive(new AllAbilitiesFound { Abilities = [describe("Heal 1.")] });
        // Warcry is given twice, KeywordI is not among the game terms, and the first ability is
        // one that nobody has described.
        var card = make(
            VantrelAttributes.KeywordList.Factory(["Overwhelm", "Flying", "Warcry", "KeywordI", "Warcry"]),
            VantrelAttributes.AbilityDefs.Factory([new AbilityID(Guid.NewGuid()), ability]));
        var text = card.GetOne<CardTextLookup>();
        // The battle skill comes first with its count, and the others don't keep the order of the
        // attribute. The unknown keyword and the undescribed ability leave no trace, not even an
        // empty line.
        Assert.Equal("<b>Warcry 2, Soaring, Overwhelming</b>\nHeal 1.", text.DisplayText);
        // Five entries give three different known keywords, with Warcry counted twice.
        Assert.Equal((3, 2), (text.Keywords.Count, text.Keywords.GetKeywordCount("Warcry")));

        var version = text.Version;
        // Reading twice must not raise the version, or whoever compares it would take an unchanged
        // text for a new one.
        Assert.Equal(version, text.Version);
        session.Receive(new UpdateAbilities { Abilities = [describe("Heal 2.")] });
        card.UpdateAttributes(new ReadOnlyAttributes(
            [VantrelAttributes.GameText.Factory(new LocalizableText("card.text")), VantrelAttributes.KeywordList.Factory([])]));
        Assert.NotEqual(version, text.Version);
        // With an empty keyword list the bold line goes away altogether, including its line break.
        Assert.Equal("Draw a card.\nHeal 2.", text.DisplayText);

        session.Disconnect();
        // The end of the session takes the abilities' source away, but the text already shown
        // remains.
        Assert.Equal("Draw a card.\nHeal 2.", text.DisplayText);
    }

    /// <summary>A text that speaks of values which there aren't shows as it is.</summary>
    [Fact]
    public void ChangedTexts_ShowAtOnce()
    {
        // Crushing {1} asks for a value that isn't given, which is logged as an error; without
        // this the game would object to the entry.
        game.ExpectsErrors = true;
        var text = make(VantrelAttributes.KeywordList.Factory(["Flying", "Overwhelm"])).GetOne<CardTextLookup>();
        Assert.Equal("<b>Soaring, Overwhelming</b>", text.DisplayText);

        L.Localizer.SetPairs(new Dictionary<string, string>
        {
            ["enum.vantrel.enums.keywords.flying"] = "Aloft",
            ["enum.vantrel.enums.keywords.overwhelm"] = "Crushing {1}",
            ["words.list"] = "{0}、{1}",
        });

        // The separator now comes from words.list, and the text that cannot be filled in keeps its
        // braces.
        Assert.Equal("<b>Aloft、Crushing {1}</b>", text.DisplayText);
    }

    /// <summary>
    /// Subtypes make the line, so a unit without any has an empty one, while an upgrade falls back
    /// on the name of its type. A fast spell gets colour and bold type if Fast is just a supertype,
    /// but plain words if Fast is among the subtypes too.
    /// </summary>
    [Theory]
    [InlineData(CardTypes.Unit, new[] { "Elf", "Mystic" }, false, "Elven Mystic")]
    [InlineData(CardTypes.Unit, new string[0], false, "")]
    [InlineData(CardTypes.Spell, new[] { "Spell" }, true, "<color=0E6424><b>Quick Spell</b></color>")]
    [InlineData(CardTypes.Spell, new[] { "Fast", "Spell" }, true, "Quick Spell")]
    [InlineData(CardTypes.Upgrade, new string[0], false, "Upgrade")]
    [InlineData(CardTypes.AvatarAbility, new string[0], false, "Ultimate")]
    public void TypeLine_NamesTheSubtypes(CardTypes type, string[] subtypes, bool isFast, string line) =>
        Assert.Equal(line, make(
            VantrelAttributes.CardType.Factory(type),
            VantrelAttributes.SubtypeList.Factory(subtypes),
            VantrelAttributes.SupertypeList.Factory(isFast ? [Supertypes.Fast] : [])).GetOne<CardTypeData>().FormattedTypeLine);

    private static Tuple<AbilityID, BaseAttribute[]> describe(string text) =>
        new(ability, [VantrelAttributes.GameText.Factory(new LocalizableText(text))]);

    /// <summary>
    /// The unit type comes first, so that a type given by the caller, as in the type line test,
    /// stands after it and prevails.
    /// </summary>
    private static ArchetypeComponent make(params BaseAttribute[] attributes) =>
        KnownCards.Make([VantrelAttributes.CardType.Factory(CardTypes.Unit), .. attributes]);
}
