/*
 * Asks the filters of the deck editor, one by one, whether they let a card through. Most cards are
 * made up from just the attributes that a filter reads; the test of formats and sets uses real
 * archetypes and the filters in an editor model. A filter keeps its choice between calls, so
 * within a test each assertion builds on the choices made before it.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.decks.edit;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vantrel.scenes;
using vrk.core.archetypes;

namespace vantrel.tests.decks.edit.filters;

/// <summary>Which cards players see beside a deck.</summary>
public sealed class CardFilterTests : IDisposable
{
    private readonly SignedInGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Cards are written as their colours: "FT" has fire and time, "-" has none.</summary>
    [Theory]
    [InlineData("", "F T FT FS -")]
    [InlineData("Fire", "F FT FS -")]
    [InlineData("Fire Time", "F T FT -")]
    [InlineData("MultiRune", "FT FS")]
    [InlineData("MultiRune Shadow", "FS")]
    [InlineData("MultiRune Fire Time", "FT")]
    public void Colors_ShowWhatADeckOfThemCanHave(string chosen, string shown)
    {
        var filter = new ColorFilterData();

        foreach (var color in chosen.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            filter.SelectedValues.Add(Enum.Parse<Colors>(color));
        }

        // The shown cards are joined in the order of the full list, so the expected text must keep
        // that order too.
        Assert.Equal(shown, string.Join(' ', "F T FT FS -".Split(' ').Where(card => filter.Matches(ofColors(card)))));

        // A letter stands for the first color whose name begins with it. "-" is skipped, which
        // leaves an empty list of colors.
        static ArchetypeComponent ofColors(string letters) => KnownCards.Make(
            VantrelAttributes.CardType.Factory(CardTypes.Unit),
            VantrelAttributes.ColorList.Factory([.. letters.Where(static letter => letter != '-')
                .Select(static letter => Enum.GetValues<Colors>().First(color => color.ToString()[0] == letter))]));
    }

    [Fact]
    public void LastColor_IsWhereTheListGoes()
    {
        var filter = new ColorFilterData();
        // The elements are evaluated in order on the same filter: Justice, then Shadow, then back
        // to Justice when Shadow is taken away, and null after the reset.
        Assert.Equal([Colors.Justice, Colors.Shadow, Colors.Justice, null],
        [
            after(() => filter.SelectedValues.Add(Colors.Justice)), after(() => filter.SelectedValues.Add(Colors.Shadow)),
            after(() => filter.SelectedValues.Remove(Colors.Shadow)), after(filter.Reset),
        ]);

        Colors? after(Action change)
        {
            change();
            // The color is read only after a card was matched. Whether that card fits doesn't
            // matter, so the result is dropped.
            filter.Matches(KnownCards.Make(VantrelAttributes.CardType.Factory(CardTypes.Unit)));
            return filter.LastAddedColor;
        }
    }

    /// <summary>A rare unit of cost 9 in another print, and what has neither cost nor rarity.</summary>
    [Fact]
    public void OtherFilters_KeepAwayWhatIsNotChosen()
    {
        var card = KnownCards.Make(
            VantrelAttributes.CardType.Factory(CardTypes.Unit), VantrelAttributes.Rarity.Factory(Rarities.Rare), VantrelAttributes.Cost.Factory(9),
            VantrelAttributes.IsPremium.Factory(true), VantrelAttributes.ArtVersion.Factory(1), VantrelAttributes.HiddenFromDeckBuilder.Factory(true),
            VantrelAttributes.SupertypeList.Factory([Supertypes.Hero]));
        // Has only a type, so each filter shows what it does with a card that lacks its value.
        var avatar = KnownCards.Make(VantrelAttributes.CardType.Factory(CardTypes.Avatar));
        var cost = new CostFilterData();
        var rarity = new RarityFilterData();
        var type = new TypeFilterData();
        var premium = new PremiumFilterData();
        var art = new ArtVersionFilterData();
        var supertype = new SupertypeFilterData();
        var hidden = new NotHiddenInDeckBuilderFilterData();

        // With nothing chosen, the cost filter lets even a card without cost through. The rarity
        // and type filters, just below, keep the avatar away all the same.
        Assert.Equal((true, true, true, true), (cost.Matches(avatar), cost.Matches(card), rarity.Matches(card), type.Matches(card)));
        Assert.Equal(
            (false, false, false, true), (rarity.Matches(avatar), type.Matches(avatar), new ShowNoAvatarsFilterData().Matches(avatar), premium.Matches(card)));
        Assert.False(hidden.Matches(card));

        // The card costs 9 and still passes with 7 chosen, so 7 takes in higher costs as well. The
        // avatar, which has no cost, is kept away from now on.
        cost.SelectedValues.Add(7);
        rarity.SelectedValues.Add(Rarities.Rare);
        type.SelectedValues.Add(VisualCardTypes.Unit);
        supertype.SelectedValues.Add(Supertypes.Hero);
        art.ShowAlternateArtVersions = true;
        Assert.Equal((false, true, true, true), (cost.Matches(avatar), cost.Matches(card), rarity.Matches(card), type.Matches(card)));
        Assert.Equal((true, true), (supertype.Matches(card), art.Matches(card)));

        // Spell is added before Unit is removed, so the choice is never empty in between, which
        // would let the unit through again.
        type.SelectedValues.Add(VisualCardTypes.Spell);
        type.SelectedValues.Remove(VisualCardTypes.Unit);
        art.ShowAlternateArtVersions = false;
        art.PremiumFilteringActive = true;
        premium.ShowNonPremium = true;
        supertype.Reset();
        // The card is premium and another print, and neither is asked for now. The supertype
        // filter counts as active even after its reset.
        Assert.Equal((false, false, false, true), (type.Matches(card), art.Matches(card), premium.Matches(card), supertype.FilteringActive));
    }

    /// <summary>The sets of the format that the screen is about, and of those the ones that were chosen.</summary>
    [Fact]
    public void FormatAndSets_KeepAwayOtherCards()
    {
        var model = new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, deck: null, "Expedition").Model.Composition;
        var (format, sets) = (model.GetOne<DeckFormatWhitelistCardFilterData>(), model.GetOne<SetFilterData>());
        // Expedition takes sets 1 and 2 here but not 3.
        Assert.Equal((true, true, false), shownBy(format));

        model.GetOne<DeckFormatData>().DeckFlavor = "Ruvavo";
        // This filter can't be switched off: it still reports that it is enabled. All three sets
        // pass because of the other flavor, not because of this line.
        format.Enabled = false;
        Assert.Equal((true, (true, true, true)), (format.Enabled, shownBy(format)));

        // Looked up by a set number, since the filter stores the ID of an entry and one entry can
        // cover several numbers.
        sets.SelectedValues.Add(Finder.FindOrThrow<SetFiltersProvider>().All.Values.First(static set => set.SetNumbers.Contains(2)).ID);
        Assert.Equal((false, true, false), shownBy(sets));

        static (bool First, bool Second, bool Third) shownBy(DeckEditFilterData filter) => (matches(filter, 1), matches(filter, 2), matches(filter, 3));

        // Takes one real card for the whole set. IsCard leaves out archetypes that carry a set
        // number but aren't cards.
        static bool matches(DeckEditFilterData filter, int set) =>
            filter.Matches(Archetypes.Find().All.Values
                .First(card => card.GetAttribute(VantrelAttributes.SetNumber).Value == set && ArchetypeUtil.IsCard(card)));
    }
}
