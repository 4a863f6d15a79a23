using vantrel.collection;
using vantrel.decks.edit.filters;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;

namespace vantrel.decks.edit;

/// <summary>
/// A deck of cards that the player has for nothing else. The deck and what is left of them are a collection of their own, in which
/// nobody buys anything and marks have nothing to do with those of the account.
/// </summary>
/// <param name="basicMana">Those of the screen.</param>
/// <param name="source">What the cards are.</param>
/// <param name="viewName">Under which it is remembered what the player has seen of them.</param>
/// <param name="request">Has the server keep the deck; null if it may not be changed, so that there is nothing to keep.</param>
public abstract class EditDeckFromPool(
    BasicMana basicMana, ArchetypeSourceData.Sources source, string viewName, Func<SerializableDeck, DeckSaveRequest>? request)
    : EditDeckModel(basicMana), ICollectionViewModel
{
    /// <summary>All of the cards, those in the deck too.</summary>
    protected readonly ArchetypeStacks pool = new(source, combinePremiums: false, basicMana);

    private readonly Collection playerCollection = Collection.Find();
    private RemainingStacks? remaining;

    public override RemainingStacks RemainingStacks => remaining ??= new RemainingStacks(pool, basicMana, deckStacks, marketStacks);

    public override bool HasUnownedCards => false;

    public override bool IsPlayersOwn => false;

    public override int MinimumMana => DeckConstants.Draft.MinimumManaAmount;

    public string CollectionViewName => viewName;

    public IArchetypeStacks CollectionViewStacks => pool;

    public virtual int CollectionMaxSeenCountForNew => -1;

    /// <summary>The key of what the deck is called until the player names it.</summary>
    protected abstract string defaultName { get; }

    public override ICollectionViewModel GetCollectionViewModel() => this;

    public override int GetAvailableCount(ArchetypeID card) => pool.Counts.GetValueOrDefault(card);

    public override DeckSaveRequest? Save(SerializableDeck deck) => request?.Invoke(deck);

    public override void Load(DeckComponent? deck)
    {
        base.Load(deck);
        pool.Clear(update: false);
        fillPool(sourceDeck!);
        pool.UpdateStacks();

        if (GetCosmeticsArchetypeList(DeckConstants.DECK_BOX_PILE) is null)
        {
            SelectAvatar(defaultAvatarID, isInitialLoad: true);
        }

        if (string.IsNullOrWhiteSpace(sourceDeck!.TryGetOne<DeckNameData>()?.Name))
        {
            Composition.GetOne<DeckName>().Name = L.LT(defaultName);
        }

        Finder.FindOrThrow<LocalCollectionViewProvider>().RegisterCollectionView(this);
    }

    /// <summary>Puts the cards into the <see cref="pool"/>.</summary>
    protected abstract void fillPool(DeckComponent deck);

    /// <summary>Of basic power there is always enough.</summary>
    protected void addBasicPower() => pool.AddAllCounts(
        basicMana.NonPremium.Values.Concat(basicMana.Premium.Values).SelectMany(static cards => cards)
            .Select(static card => KeyValuePair.Create(card, DeckConstants.ARBITRARY_MANA_MAX)),
        update: false);

    protected void addPile(DeckComponent deck, string name)
    {
        if (deck.Piles.TryGetValue(name, out var cards))
        {
            pool.AddAllCounts(cards, update: false);
        }
    }

    protected override int countLeft(ArchetypeID card) => RemainingStacks.Counts.GetValueOrDefault(card);

    protected override int countCollectedPower(ArchetypeID card) => 0;

    protected override bool canShow(ArchetypeID picture) => playerCollection.GetTotalCount(picture) > 0;
}
