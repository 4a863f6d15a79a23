using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.model;
using vantrel.looks.tiers;
using vantrel.match.emotes;
using vantrel.profile;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.engine.ui;

namespace vantrel.looks.customizer;

/// <summary>
/// Lets the player set their table: who stands for them, their totem, card back, boards and emotes. On the screen where a deck is built all
/// this is for that deck alone, and what it leaves open is as in the player's account. Nothing counts before it is saved.
/// </summary>
public sealed partial class PlaymatCustomizerController : Component
{
    /// <summary>Among the tags of products that players are shown before they own them.</summary>
    public const string PreviewTag = "Preview";

    private readonly Dictionary<SelectionType, SelectionKind> selections = [];
    private readonly List<ArchetypeID> selectedPlaymatSkinList = [];

    /// <summary>Shows the kind that is looked at.</summary>
    [Authored]
    private SubscriptionProvider? selectorProvider;

    [Authored]
    private SubscriptionProvider? deckNameProvider;

    [Authored]
    private SelectionToggle[] selectionToggles = [];

    [Authored]
    private SelectionPreviewController[] selectionPreviewControllers = [];

    private CustomizerEntries entries = null!;
    private TieredProductProvider tieredProductProvider = null!;
    private Collection collection = null!;

    /// <summary>Known for as long as the table is there. The session may end before.</summary>
    private AccountComponent account = null!;

    private DeckEditScene? deckEditScene;
    private DeckName deckNameData = null!;
    private bool multiSelectPlaymatSkins;
    private ulong cachedCollectionVersion;
    private bool cachedSelectedOwnershipState;
    private SelectionType selectedType = SelectionType.Uninitialized;
    private ulong seenDeckImage;

    /// <summary>Counts what has no version of its own: boards that are taken in or out, and another kind.</summary>
    private ulong changes;

    public enum SelectionType
    {
        Uninitialized = -1,
        Avatars = 0,
        Totems = 1,
        CardBacks = 2,
        DeckImages = 3,
        PlaymatSkins = 4,

        /// <summary>What the player can say, which has lists of its own.</summary>
        Emotes = 5,
    }

    /// <summary>The kind that is looked at. What isn't the player's stands there only as long: it can't keep them from taking what is.</summary>
    public SelectionType SelectedType
    {
        get => selectedType;
        set
        {
            if (selectedType != value)
            {
                var left = selectedType;
                selectedType = value;
                changes++;
                putBackPreview(left);

                if (selectorProvider.Exists() && (value == SelectionType.Emotes ? emotesModel() : selections.GetValueOrDefault(value)?.Model) is { } model)
                {
                    selectorProvider.Data = model;
                }
            }
        }
    }

    /// <summary>Whether several of the kind can be chosen now.</summary>
    public bool MultiSelectStateForSelectedType => selectedType == SelectionType.PlaymatSkins && multiSelectPlaymatSkins;

    /// <summary>Whether all this is for one deck.</summary>
    public bool IsForDeck => deckEditScene.Exists();

    /// <summary>Moves with whatever the table shows or keeps, so that nobody has to look through it in every frame.</summary>
    public ulong Version
    {
        get
        {
            var version = changes + account.Version + collection.Version + emotes.Version + deckVersion;

            foreach (var (_, kind) in selections)
            {
                version += kind.Selected.Version;
            }

            foreach (var preview in selectionPreviewControllers)
            {
                version += Versions.Of(preview.CosmeticPreviewItems);
            }

            return version;
        }
    }

    private ulong deckVersion => deckEditScene.Exists() ? deckEditScene.Model.CosmeticsVersion : 0;

    private SelectionKind playmatSkins => selections[SelectionType.PlaymatSkins];

    public void Event_NextSelectionType() => toggleNextSelectionType(1);

    public void Event_PreviousSelectionType() => toggleNextSelectionType(-1);

    /// <summary>Whether the deck leaves the kind to the player's account.</summary>
    public bool IsSelectingDefault(SelectionType kind) =>
        IsForDeck && kind != SelectionType.DeckImages && selections.TryGetValue(kind, out var selection) && selection.Archetype is null;

    /// <summary>What stood there before the player came. It is what the account has where the deck has nothing.</summary>
    public ArchetypeID? GetInitialCosmeticArchetype(SelectionType kind) => firstOf(kind) ?? accountsOwn(kind);

    /// <summary>What the player's table shows of a kind: the one that is looked at, or what the account has.</summary>
    public ArchetypeComponent? FindShown(SelectionType kind) =>
        selections[kind].Archetype
        ?? (kind switch
        {
            SelectionType.PlaymatSkins => PlaymatSkinUtil.GetSelectedPlaymatSkinIDs(account)[0],
            SelectionType.CardBacks => SelectedCardBackProvider.Reach(accountsOwn(kind)),
            _ => accountsOwn(kind),
        } is { } id && Archetypes.Find().TryGetArchetype(id, out var archetype) ? archetype : null);

    /// <summary>Whether something stands in use, as far as it is saved.</summary>
    public bool IsInUse(ArchetypeID? id) => selectedType switch
    {
        SelectionType.PlaymatSkins => savedPlaymatSkins().Contains(id!) || (id is null && IsForDeck && savedPlaymatSkins().Count == 0),
        var kind => (IsForDeck ? firstOf(kind) : GetInitialCosmeticArchetype(kind)) is var used
            && (used == id || (id is not null && used is not null && tieredProductProvider.EvaluateTieredProduct(used) == id)),
    };

    /// <summary>Reads the deck's name anew, which may have changed on the screen.</summary>
    public void Event_UpdateInformation()
    {
        if (deckEditScene.Exists())
        {
            deckNameData.Name = deckEditScene.Model.Composition.GetOne<DeckName>().Name;
        }
    }

    /// <summary>Puts everything back to how it is saved.</summary>
    public void Event_Reset()
    {
        Event_UpdateInformation();
        changes++;
        takeOutAllBoards();
        var boards = savedPlaymatSkins();
        multiSelectPlaymatSkins = boards.Count > 1;

        foreach (var board in boards.Select(playmatSkins.Find).OfType<DataComposition>())
        {
            handleCosmeticMultiSelection(board);
        }

        foreach (var (type, kind) in selections)
        {
            putBack(type, kind);
        }

        emotes.Reset();
    }

    protected override void OnCreated()
    {
        (entries, tieredProductProvider, collection) = (new CustomizerEntries(), Finder.FindOrThrow<TieredProductProvider>(), Collection.Find());
        account = AccountProvider.Find().Account;
        Finder.TryFind(out deckEditScene);
        add(SelectionType.Avatars, entries.Avatars(), DeckConstants.AVATAR_PILE);
        add(SelectionType.Totems, entries.Totems(), DeckConstants.TOTEM_PILE);
        add(SelectionType.CardBacks, entries.CardBacks(), DeckConstants.CARD_BACK_PILE);
        add(SelectionType.DeckImages, entries.DeckImages(), DeckConstants.DECK_BOX_PILE);
        add(SelectionType.PlaymatSkins, entries.PlaymatSkins(), DeckConstants.PLAYMAT_SKIN_PILE);
        makeEmotes();
        deckNameData = new DeckName(allowEdit: true);

        if (deckNameProvider.Exists())
        {
            deckNameProvider.Data = new DataComposition(deckNameData);
        }

        void add(SelectionType type, List<DataComposition> all, string pile)
        {
            if (IsForDeck && type != SelectionType.DeckImages)
            {
                all.Insert(0, new DataComposition());
            }

            selections.Add(type, new SelectionKind(all, pile));
        }
    }

    protected override void OnStarted()
    {
        Event_Reset();
        listenForEmotes();
    }

    protected override void OnDestroyed() => forgetEmotes();

    protected override void OnFrame()
    {
        if (cachedCollectionVersion != collection.Version)
        {
            cachedCollectionVersion = collection.Version;
            chooseBought();
        }

        if (deckEditScene.Exists() && deckEditScene.Model.Composition.GetOne<SelectedAvatarDataComponent>() is var image && image.Version != seenDeckImage)
        {
            seenDeckImage = image.Version;
            followDeckImage(image);
        }
    }

    private ArchetypeID? accountsOwn(SelectionType kind) => kind switch
    {
        SelectionType.Avatars => account.GetAttribute(VantrelAttributes.AvatarID).Value,
        SelectionType.Totems => account.GetAttribute(VantrelAttributes.PlayerDoodad).Value,
        SelectionType.CardBacks => CardBackUtil.GetSelectedCardBackID(account),
        _ => null,
    };

    /// <summary>The deck's own choice; null if it has none, or if there is no deck.</summary>
    private ArchetypeID? firstOf(SelectionType kind) =>
        deckEditScene.Exists() && selections.TryGetValue(kind, out var selection) ? deckEditScene.Model.GetCosmeticsArchetypeList(selection.Pile)?[0] : null;

    private IReadOnlyList<ArchetypeID> savedPlaymatSkins() => deckEditScene.Exists()
        ? deckEditScene.Model.GetCosmeticsArchetypeList(DeckConstants.PLAYMAT_SKIN_PILE) ?? []
        : PlaymatSkinUtil.GetSelectedPlaymatSkinIDs(account);

    private void putBackPreview(SelectionType type)
    {
        if (selections.TryGetValue(type, out var kind) && !isValid(type))
        {
            putBack(type, kind);
        }
    }

    /// <summary>Has what is saved stand there; of the boards one that is chosen.</summary>
    private void putBack(SelectionType type, SelectionKind kind)
    {
        var id = type == SelectionType.PlaymatSkins
            ? selectedPlaymatSkinList.FirstOrDefault()
            : IsForDeck ? firstOf(type) : GetInitialCosmeticArchetype(type);
        var reached = id is null ? null : tieredProductProvider.EvaluateTieredProduct(id);
        kind.Selected.Selected = kind.Find(reached ?? id);

        if (reached is not null && previewOf(type) is var tiers && tiers.Exists())
        {
            // The product itself stands for the tier that the player has reached.
            tiers.Restore(tieredProductProvider.TieredProducts.ContainsKey(id!) ? reached : id);
        }
    }

    /// <summary>Whoever chooses the picture elsewhere on the screen sees it here too.</summary>
    private void followDeckImage(SelectedAvatarDataComponent image)
    {
        var pictures = selections[SelectionType.DeckImages];

        if (pictures.Entries.FirstOrDefault(entry => entry.TryGetOne<ImageLookup>()?.ImageName == image.ImageName) is { } found)
        {
            pictures.Selected.Selected = found;
        }
        else if (image.ImageName is { Length: > 0 } name)
        {
            Log.Warning($"No deck image data found with image name {name}.");
        }
    }

    private void toggleNextSelectionType(int step)
    {
        var start = Array.FindIndex(selectionToggles, toggle => toggle.SelectionType == selectedType);

        if (start < 0)
        {
            Log.Warning(selectionToggles.Length == 0
                ? "No serialized selection toggles."
                : $"Failed to find current selection toggle for type {selectedType}.");
            return;
        }

        for (var i = 1; i <= selectionToggles.Length; i++)
        {
            var next = selectionToggles[(start + (i * step) + (selectionToggles.Length * i)) % selectionToggles.Length].Toggle;

            if (next.ActiveAndEnabled)
            {
                next.IsOn = true;
                next.Select();
                return;
            }
        }
    }

    /// <summary>The tab of a kind.</summary>
    public sealed class SelectionToggle
    {
        [Authored]
        public SelectionType SelectionType { get; set; }

        [Authored]
        public Toggle Toggle { get; set; } = null!;
    }

    /// <summary>Where players leaf through the tiers of a kind.</summary>
    public sealed class SelectionPreviewController
    {
        [Authored]
        public SelectionType SelectionType { get; set; }

        [Authored]
        public InstantiateCosmeticPreviewItems CosmeticPreviewItems { get; set; } = null!;
    }
}
