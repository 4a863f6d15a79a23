using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.decks.edit.filters;
using vantrel.decks.edit.lists;
using vantrel.decks.edit.power;
using vantrel.decks.formats;
using vantrel.decks.formats.rules;
using vantrel.decks.model;
using vantrel.tips;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.data;
using vrk.core.decks;
using vrk.core.switchboard;

namespace vantrel.decks.edit;

/// <summary>What is the same for all decks, whatever cards they are built of.</summary>
public abstract class EditDeckModel : IDeckEditorModel
{
    protected readonly BasicMana basicMana;
    protected readonly ArchetypeStacks deckStacks;
    protected readonly ArchetypeStacks marketStacks;
    protected readonly Archetypes archetypes = Archetypes.Find();

    /// <summary>Stands for decks without a picture.</summary>
    protected static readonly ArchetypeID defaultAvatarID = new("34fa879c-28a5-4767-83ae-ce4b37424c15");

    private readonly DeckCosmetics cosmetics = new();
    private readonly DeckValidationProvider validation = Finder.FindOrThrow<DeckValidationProvider>();

    protected EditDeckModel(BasicMana basicMana)
    {
        this.basicMana = basicMana;
        deckStacks = new ArchetypeStacks(ArchetypeSourceData.Sources.Deck, combinePremiums: true, basicMana);
        marketStacks = new ArchetypeStacks(ArchetypeSourceData.Sources.Market, combinePremiums: true, basicMana);
        Deck = new DeckSource(deckStacks);
        Market = new ConjureModeSource(marketStacks);
        InProgressPiles = new Dictionary<string, IReadOnlyDictionary<ArchetypeID, int>>
        {
            [DeckConstants.GENERAL_PILE] = deckStacks.Counts,
            [DeckConstants.MARKET_PILE] = marketStacks.Counts,
        };
    }

    public DataComposition Composition { get; private set; } = null!;

    public DeckID? DeckID => sourceDeck?.DeckID;

    public ICardSource Deck { get; }

    public ICardSource Market { get; }

    public abstract RemainingStacks RemainingStacks { get; }

    public IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> InProgressPiles { get; }

    public ulong CosmeticsVersion => cosmetics.Version;

    public ulong InProgressVersion => deckStacks.CountsVersion + marketStacks.CountsVersion;

    public DeckValidator? Validator => validation.GetValidator(format.DeckFormatID);

    /// <summary>Formats that only allow fewer cards have no rules of their own for this: other cards aren't offered.</summary>
    public DeckValidator? InProgressValidator => validation.GetInProgressValidator(
        format.DeckFormatID is { } id && DeckConstants.FlavorFormats.ContainsKey(id) ? DeckConstants.Default.DeckFormatID : format.DeckFormatID);

    public abstract bool HasUnownedCards { get; }

    public abstract bool IsPlayersOwn { get; }

    public virtual int MinimumMana => limits.MinimumManaAmount;

    public string? Refusal { get; private set; }

    protected DeckComponent? sourceDeck { get; private set; }

    protected DeckFormatData format { get; private set; } = null!;

    protected DeckAndSideboardCards cards { get; private set; } = null!;

    /// <summary>How large the deck is.</summary>
    protected abstract DeckConstants limits { get; }

    private bool isLocked => Composition.GetOne<OpenDeck>().IsSaving;

    public abstract ICollectionViewModel GetCollectionViewModel();

    public abstract int GetAvailableCount(ArchetypeID card);

    public abstract DeckSaveRequest? Save(SerializableDeck deck);

    public virtual void Load(DeckComponent? deck)
    {
        sourceDeck = deck ?? VantrelDecks.GetEmpty();
        deckStacks.SetAllCounts(cardsOf(DeckConstants.GENERAL_PILE));
        marketStacks.SetAllCounts(cardsOf(DeckConstants.MARKET_PILE));
        Composition.GetOne<DeckName>().LoadWith(sourceDeck);
        cosmetics.Clear();

        foreach (var pile in DeckConstants.CosmeticsPileNames)
        {
            if (sourceDeck.Piles.TryGetValue(pile, out var chosen) && chosen.Count > 0)
            {
                SetCosmeticsArchetype(pile, [.. chosen.Keys], markDirty: false);
            }
        }
    }

    /// <summary>
    /// While the deck may not have a market, copies in it can't keep one out of the deck: they go back one by one until it fits.
    /// </summary>
    public bool MoveToDeck(ArchetypeID card)
    {
        while (!move(card, moveToDeck))
        {
            var refusal = Refusal;
            var family = Finder.FindOrThrow<ArchetypeFamilyUtil>().GetArchetypeFamilySet(card);

            if (Market.Items.FirstOrDefault(stack => family.Contains(stack.ActiveArchetypeID)) is not { } inMarket || IsMarketAvailable()
                || !MoveFromMarket(inMarket.ActiveArchetypeID))
            {
                Refusal = refusal;
                return false;
            }
        }

        Finder.FindOrThrow<LocalCollectionViewProvider>().MarkArchetypeAsSeen(GetCollectionViewModel().CollectionViewName, card);

        if (Archetypes.Find().TryGetArchetype(card, out var added))
        {
            TipProvider.RaiseIfAny(TipProvider.Player_Adds_Card_To_Deck, added);
        }

        return true;
    }

    public bool MoveFromDeck(ArchetypeID card) => move(card, moveFromDeck);

    public bool MoveToMarket(ArchetypeID card) => move(card, moveToMarket);

    public bool MoveFromMarket(ArchetypeID card) => move(card, moveFromMarket);

    public bool MoveAcross(ArchetypeID card, bool isToMarket) => move(card, _ =>
    {
        var from = isToMarket ? deckStacks : marketStacks;

        if (from.Counts.GetValueOrDefault(card) < 1)
        {
            return false;
        }

        // It leaves its pile before the other one is asked: no card may be in both. One that can't go there comes back whatever is wrong with the deck.
        from.AddToCount(card, -1);

        if (isToMarket ? moveToMarket(card) : moveToDeck(card))
        {
            return true;
        }

        from.AddToCount(card, 1);
        return false;
    });

    public virtual void SetDeckCounts(IReadOnlyDictionary<ArchetypeID, int> counts) => deckStacks.SetAllCounts(counts.ToDictionary());

    public void SetMarketCounts(IReadOnlyDictionary<ArchetypeID, int> counts) => marketStacks.SetAllCounts(counts.ToDictionary());

    public bool IsMarketAvailable()
    {
        if (Finder.FindOrThrow<FeatureSwitchboard>().GetStatus("newmarketrules")
            && (marketStacks.TotalCardCount > 0
                || format.DeckFormatID is not { } id || !DeckValidationProvider.LimitedDeckFormatIDs.Contains(id)
                || GetCollectionViewModel().CollectionViewStacks.Stacks.Any(enablesMarket)))
        {
            return true;
        }

        return deckStacks.Stacks.Any(enablesMarket);
    }

    public void ClearMarketIfInvalid()
    {
        if (!IsMarketAvailable())
        {
            marketStacks.Clear();
        }
    }

    public void RunManaWizard()
    {
        if (!isLocked && findPowerToAdd() is { Count: > 0 } power)
        {
            deckStacks.AddAllCounts(power);
            noteChange();
        }
    }

    public bool ManaWizardWouldModify() => findPowerToAdd().Count > 0;

    public void SelectAvatar(ArchetypeID card, bool isInitialLoad)
    {
        if (canShow(card))
        {
            SetCosmeticsArchetype(DeckConstants.DECK_BOX_PILE, [card], markDirty: !isInitialLoad);
        }
    }

    public ArchetypeID[]? GetCosmeticsArchetypeList(string pile) => cosmetics.Get(pile);

    public void SetCosmeticsArchetype(string pile, ArchetypeID[]? chosen, bool markDirty)
    {
        var isOther = cosmetics.Set(pile, chosen);

        if (pile == DeckConstants.DECK_BOX_PILE && chosen is [var first, ..] && archetypes.TryGetArchetype(first, out var picture))
        {
            Composition.GetOne<SelectedAvatarDataComponent>().SelectedAvatarName = picture.GetOne<ImageLookup>().ImageName;
        }

        if (isOther && markDirty)
        {
            noteChange();
        }
    }

    public virtual void SetDefaultFilters()
    {
        var colors = cards.GetAllColors().ToArray();

        if (colors.Length < 5)
        {
            Composition.GetOne<ColorFilterData>().SelectedValues.UnionWith(colors);
        }
    }

    /// <summary>It says for which way to play it is. The stored deck does so once the server has it.</summary>
    public virtual SerializableDeck AsSerializableDeck()
    {
        var name = Composition.GetOne<DeckName>().Name;
        var deck = VantrelDecks.GetSerializableDeck(
            sourceDeck, name, deckStacks.Counts, marketStacks.Counts, cosmetics.Piles);
        var attributes = new MutableAttributes(deck.Attributes);
        attributes.SetAttribute(VantrelAttributes.DeckFormatFlavors, findFlavors());

        // One that was given to the player is called otherwise in each language, until they name it.
        if (attributes.AsReadOnly.GetAttribute(VantrelAttributes.UseDefaultDeckName).Value == true && sourceDeck?.TryGetOne<DeckNameData>()?.Name != name)
        {
            attributes.SetAttribute(VantrelAttributes.UseDefaultDeckName, false);
        }

        deck.Attributes = attributes.AsReadOnly;
        return deck;
    }

    /// <summary>Makes the data of the screen.</summary>
    /// <param name="pool">The cards of which the deck is built.</param>
    /// <param name="flavor">The way to play that it is for.</param>
    /// <param name="gameMode">What it is for beyond that.</param>
    /// <param name="formatID">The only one that there is for the deck; null if the format follows from the others, and players can change it.</param>
    /// <param name="more">What only decks of this kind have.</param>
    protected void buildModel(IArchetypeStacks pool, string flavor, GameModes gameMode, DeckFormatID? formatID, params ReadOnlySpan<DataComponent> more)
    {
        format = new DeckFormatData(flavor, gameMode, formatID, allowFormatChange: formatID is null);

        if (formatID is not null)
        {
            format.DeckFormatID = formatID;
        }

        cards = new DeckAndSideboardCards(canRemove: true, Deck, Market);
        Composition = new DataComposition(
            new ArchetypeDragState(),
            new SelectedAvatarDataComponent(),
            new OpenDeck(this),
            new DeckName(allowEdit: true),
            cards,
            new ConjureToggleStatus(),
            format);
        Composition.Add(DeckEditFilterData.MakeUsual(GetCollectionViewModel()));
        Composition.Add(new DeckFormatWhitelistCardFilterData());
        Composition.Add(more!);
        Composition.Add(new CollectionCards(new CollectionSource(pool, Composition.GetMany<DeckEditFilterData>())));
    }

    protected void noteChange() => Composition.GetOne<OpenDeck>().UnsavedChanges = true;

    /// <summary>How many more copies the player could put into the deck, apart from its rules.</summary>
    protected abstract int countLeft(ArchetypeID card);

    /// <summary>How many copies of a power card that is collected the deck can get by itself.</summary>
    protected abstract int countCollectedPower(ArchetypeID card);

    /// <summary>Whether the player owns a picture.</summary>
    protected abstract bool canShow(ArchetypeID picture);

    /// <summary>What <see cref="RunManaWizard"/> would add.</summary>
    protected virtual Dictionary<ArchetypeID, int> findPowerToAdd()
    {
        // Nobody has chosen these cards, so none of them keeps the deck out of a way to play.
        var flavors = findFlavors();
        return DeckbuilderUtil.GetPowerToAdd(
            deckStacks.Stacks, IsMarketAvailable() ? marketStacks.Stacks : null,
            card => flavors.TrueForAll(flavor => DeckFlavors.Allows(flavor, card)) ? countCollectedPower(card) : 0, limits, basicMana);
    }

    protected virtual bool moveToDeck(ArchetypeID card) =>
        mayMove(card, DeckConstants.GENERAL_PILE, DeckValidationErrors.ErrorCodes.MaxCountErrorCode) && add(deckStacks, card, 1);

    protected virtual bool moveFromDeck(ArchetypeID card) => deckStacks.Counts.GetValueOrDefault(card) > 0 && add(deckStacks, card, -1);

    private static bool enablesMarket(ArchetypeStack stack) => ArchetypeUtil.ArchetypeEnablesMarket(stack.ActiveArchetype);

    private static bool add(ArchetypeStacks pile, ArchetypeID card, int count)
    {
        pile.AddToCount(card, count);
        return true;
    }

    private bool moveToMarket(ArchetypeID card) =>
        mayMove(card, DeckConstants.MARKET_PILE, DeckValidationErrors.ErrorCodes.MaxMarketCountErrorCode) && add(marketStacks, card, 1);

    private bool moveFromMarket(ArchetypeID card) => marketStacks.Counts.GetValueOrDefault(card) > 0 && add(marketStacks, card, -1);

    private bool move(ArchetypeID card, Func<ArchetypeID, bool> step)
    {
        Refusal = null;

        if (isLocked || !step(card))
        {
            return false;
        }

        noteChange();
        return true;
    }

    /// <summary>What is wrong with the deck may stay so, but no card brings another kind of fault, or goes beyond the size of the pile.</summary>
    private bool mayMove(ArchetypeID card, string pile, DeckValidationErrors.ErrorCodes tooMany)
    {
        if (countLeft(card) < 1)
        {
            Refusal = L.LT("deckbuilder.add.none");
            return false;
        }

        if (InProgressValidator is not { } validator)
        {
            return true;
        }

        validator.Validate(InProgressPiles, out var before);
        validator.Validate(DeckUtil.WithCardInDeck(InProgressPiles, pile, card, 1), out var after);

        foreach (var error in after)
        {
            if (error.ErrorCode == (int)tooMany || !before.Exists(known => known.ErrorCode == error.ErrorCode))
            {
                Refusal = error.Text;
                return false;
            }
        }

        return true;
    }

    private List<string> findFlavors() =>
        DeckFlavors.OfBuilt(sourceDeck, format.DeckFlavor ?? DeckFormatData.DefaultDeckFlavor, InProgressPiles.Values);

    private Dictionary<ArchetypeID, int> cardsOf(string pile) => sourceDeck!.Piles.TryGetValue(pile, out var found) ? found.ToDictionary() : [];
}
