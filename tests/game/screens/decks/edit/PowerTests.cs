/*
 * Fills decks with units of chosen colors and lets the mana wizard of the editor model add the
 * power. The counts are set directly, so a single unit can stand for all cards of its color, far
 * beyond the copies a deck may have. The tests then look at the size of the deck, at how much of
 * the power isn't basic, and at whether the deck still fits its ways to play. The signed-in player
 * comes from the full collection, so the wizard has more than basic power to choose from.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.decks.edit;
using vantrel.decks.edit.lists;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.tests.decks.edit;

/// <summary>A deck gets the power that it needs.</summary>
public sealed class PowerTests : IDisposable
{
    private readonly SignedInGame game = new("full-collection");
    private readonly IDeckEditorModel model = new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, deck: null, "Ruvavo").Model;

    private DeckAndSideboardCards cards => model.Composition.GetOne<DeckAndSideboardCards>();

    public void Dispose() => game.Dispose();

    /// <param name="colors">Each for as many cards as the others.</param>
    /// <param name="count">How many cards the deck has without power.</param>
    /// <param name="size">How many it has then.</param>
    /// <param name="collected">How many of them aren't basic power.</param>
    [Theory]
    [InlineData("Fire", 45, 75, 0)]
    [InlineData("Fire Time", 44, 75, 8)]
    [InlineData("Time Justice Primal", 45, 75, 16)]
    [InlineData("Fire Justice Primal Shadow", 44, 75, 18)]
    [InlineData("Fire Time Justice Primal Shadow", 45, 75, 19)]
    [InlineData("Shadow", 150, 150, 0)]
    public void Deck_GetsPowerOfItsColors(string colors, int count, int size, int collected)
    {
        var wanted = colors.Split(' ').Select(Enum.Parse<Colors>).ToArray();
        // What the division leaves over goes to the first colors one by one, so the sum is always
        // the count. Two colors and 45 cards would give 23 and 22.
        model.SetDeckCounts(wanted.Index()
            .ToDictionary(color => unitOf(color.Item), color => (count / wanted.Length) + (color.Index < count % wanted.Length ? 1 : 0)));
        // Only the deck of 150 has no room, and for it the wizard must say beforehand that it
        // would do nothing.
        Assert.Equal(size > count, model.ManaWizardWouldModify());
        model.RunManaWizard();
        Assert.Equal(
            (size, collected),
            (model.Deck.TotalCardCount, cards.SingleSourceTotalManaCardCount(ArchetypeSourceData.Sources.Deck, includeAdvanced: true)
                - cards.SingleSourceTotalManaCardCount(ArchetypeSourceData.Sources.Deck, includeAdvanced: false)));
        // A second run must find nothing to do, or each press would change the deck again.
        Assert.False(model.ManaWizardWouldModify());
    }

    /// <summary>Whoever has chosen such cards knows what the deck needs of them.</summary>
    [Fact]
    public void DeckWithCollectedPower_GetsOnlyBasicPower()
    {
        var gate = Archetypes.Find().All.Values.First(static card => card.GetOne<CardTypeData>() is { IsAdvancedMana: true }).ArchetypeID;
        // 22 + 22 + 1 are 45 cards, so 30 are added. The gate staying at 1 shows that the wizard
        // leaves the chosen power alone, though it looks only at this one card.
        model.SetDeckCounts(new Dictionary<ArchetypeID, int> { [unitOf(Colors.Fire)] = 22, [unitOf(Colors.Time)] = 22, [gate] = 1 });
        model.RunManaWizard();
        Assert.Equal((75, 1), (model.Deck.TotalCardCount, model.Deck.CardCounts[gate]));
    }

    /// <summary>Nobody has chosen these cards, so none of them keeps the deck out of a way to play.</summary>
    [Theory]
    [InlineData("Expedition")]
    [InlineData("Ruvavo Expedition")]
    public void Deck_GetsOnlyPowerThatItMayHave(string flavors)
    {
        var attributes = new MutableAttributes();
        // The flavors are stored in the deck itself, and loading it hands them to the model before
        // the wizard runs.
        attributes.SetAttribute(VantrelAttributes.DeckFormatFlavors, [.. flavors.Split(' ')]);
        ArchetypeID[] cards = [unitOf(Colors.Fire), unitOf(Colors.Shadow)];
        model.Load(VantrelDecks.Create(new SerializableDeck { Attributes = attributes.AsReadOnly, Piles = { [DeckConstants.GENERAL_PILE] = cards } }));
        model.RunManaWizard();
        // Worked out anew from the cards in the finished deck, so one unsuitable power card would
        // make a flavor disappear.
        Assert.Equal(flavors.Split(' '), DeckFlavors.Of(VantrelDecks.Create(model.AsSerializableDeck())));
        Assert.DoesNotContain(model.Composition.GetOne<OpenDeck>().Faults, static fault => fault.Error.ID == DeckValidationErrors.WhitelistErrorLocKey);
    }

    /// <summary>
    /// SequenceEqual asks for exactly this one color, so a unit of two colors is never taken. Type,
    /// rarity and cost are fixed too, which keeps the decks of different colors alike.
    /// </summary>
    private static ArchetypeID unitOf(Colors color) => Archetypes.Find().All.Values.First(card =>
        ArchetypeUtil.GetCardType(card) is { CardType: CardTypes.Unit, IsPremium: false, Rarity: Rarities.Common }
        && card.GetOne<CardCostData>() is { Cost: 3 } cost && cost.UniqueColors.SequenceEqual([color])).ArchetypeID;
}
