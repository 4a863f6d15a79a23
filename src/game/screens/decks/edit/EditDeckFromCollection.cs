/*
 * Builds a deck out of the account's collection, adding to EditDeckModel the count of copies left
 * and an automatic choice of picture. The constructor calls buildModel, which has to come before
 * Load because that uses the Composition and format made there. Moves come in through the base's
 * public methods; the overrides here let the base change the piles first and then see to the
 * picture. The ownership data is shared with the Composition, so what it says about unowned cards
 * also decides how many copies may be added.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;

namespace vantrel.decks.edit;

/// <summary>A deck of the player's own cards, and of those that they could get as long as these are shown.</summary>
public sealed class EditDeckFromCollection : EditDeckModel
{
    private readonly Collection playerCollection = Collection.Find();
    private readonly OwnershipData ownership = new(canShowUnowned: true);
    private readonly UnownedCountsData unowned;
    private ArchetypeComponent[] pictures = [];
    private ulong picturesVersion;

    /// <param name="onlyFormat">Null if it follows from the flavour.</param>
    public EditDeckFromCollection(BasicMana basicMana, string flavor, DeckFormatID? onlyFormat = null)
        : base(basicMana)
    {
        var collectionStacks = new CollectionStacks(basicMana);
        RemainingStacks = new RemainingStacks(collectionStacks, basicMana, deckStacks, marketStacks);
        unowned = new UnownedCountsData(basicMana, deckStacks, marketStacks);
        buildModel(collectionStacks, flavor, GameModes.None, onlyFormat, ownership, unowned);
    }

    public override RemainingStacks RemainingStacks { get; }

    public override bool HasUnownedCards => unowned.Stacks.TotalCardCount > 0;

    public override bool IsPlayersOwn => true;

    protected override DeckConstants limits => DeckConstants.Default;

    public override ICollectionViewModel GetCollectionViewModel() => AccountCollectionViewModel.Instance;

    public override int GetAvailableCount(ArchetypeID card) => RemainingStacks.Counts.GetValueOrDefault(card);

    public override DeckSaveRequest? Save(SerializableDeck deck) => new SaveDeckToServer(deck);

    public override void Load(DeckComponent? deck)
    {
        base.Load(deck);

        // A new deck, or one without flavours, keeps the flavour given to the constructor.
        if (deck is not null && DeckFlavors.Of(deck) is [var flavor, ..])
        {
            format.DeckFlavor = flavor;
        }

        // Comes after base.Load, which restores a stored picture. The initial-load flag keeps a
        // picture chosen here from counting as an unsaved change.
        if (GetCosmeticsArchetypeList(DeckConstants.DECK_BOX_PILE) is null)
        {
            chooseAvatar(isInitialLoad: true);
        }
    }

    public override void SetDeckCounts(IReadOnlyDictionary<ArchetypeID, int> counts)
    {
        // Has to be read before the base replaces the counts.
        var wasEmpty = deckStacks.TotalCardCount == 0;
        base.SetDeckCounts(counts);
        findPicture(wasEmpty);
    }

    /// <summary>
    /// With unowned cards shown, only the validator can refuse a card.
    /// </summary>
    protected override int countLeft(ArchetypeID card) => ownership.DoShowUnowned ? int.MaxValue : GetAvailableCount(card);

    /// <summary>
    /// Even while unowned cards are shown, the mana wizard is offered owned copies only.
    /// </summary>
    protected override int countCollectedPower(ArchetypeID card) => GetAvailableCount(card);

    protected override bool canShow(ArchetypeID picture) => playerCollection.GetTotalCount(picture) > 0;

    protected override bool moveToDeck(ArchetypeID card)
    {
        if (!base.moveToDeck(card))
        {
            return false;
        }

        // The base has already added the copy, so a total of 1 means that the deck held 0 before.
        findPicture(wasEmpty: deckStacks.TotalCardCount == 1);
        return true;
    }

    protected override bool moveFromDeck(ArchetypeID card)
    {
        if (!base.moveFromDeck(card))
        {
            return false;
        }

        // Cards may still lie in the market; chooseAvatar then looks for a picture in their
        // colours instead of the default.
        if (deckStacks.TotalCardCount == 0)
        {
            chooseAvatar(isInitialLoad: false);
        }

        return true;
    }

    /// <summary>Its first cards say what the deck is about, unless the player has chosen a picture before.</summary>
    private void findPicture(bool wasEmpty)
    {
        // The default picture is replaced only with the first cards: going from 0 to 1 does it,
        // from 1 to 2 doesn't.
        if (GetCosmeticsArchetypeList(DeckConstants.DECK_BOX_PILE) is not [var picture, ..] || (wasEmpty && picture.Equals(defaultAvatarID)))
        {
            chooseAvatar(isInitialLoad: false);
        }
    }

    /// <summary>There may be thousands of cards among which to look.</summary>
    private ArchetypeComponent[] findPictures()
    {
        if (picturesVersion != archetypes.Version)
        {
            picturesVersion = archetypes.Version;
            pictures = [.. archetypes.GetArchetypesWithMatchingAttribute(VantrelAttributes.CardType, CardTypes.DeckImage)];
        }

        return pictures;
    }

    /// <summary>An empty deck has the usual picture, any other one of the player's that has its colours. If there is none, nothing changes.</summary>
    private void chooseAvatar(bool isInitialLoad)
    {
        if (deckStacks.TotalCardCount + marketStacks.TotalCardCount == 0)
        {
            SelectAvatar(defaultAvatarID, isInitialLoad);
            return;
        }

        var (main, partial) = cards.GetThresholdColors(includePower: true);
        var colors = main.Count > 0 ? main : partial;
        // A picture fits if the deck has all of its colours: for a deck of two, pictures of either
        // or both do, one with a third doesn't, and one without colours always does. Ownership is
        // checked here, outside the cached list, which follows only the version of the archetypes.
        ArchetypeID[] fitting =
        [
            .. findPictures().Where(picture => canShow(picture.ArchetypeID) && new CardColorsData(picture).ColorList.All(colors.Contains))
                .Select(static picture => picture.ArchetypeID),
        ];

        // Next(0) would give 0, and indexing the empty array would throw.
        if (fitting.Length > 0)
        {
            SelectAvatar(fitting[Random.Shared.Next(fitting.Length)], isInitialLoad);
        }
    }
}
