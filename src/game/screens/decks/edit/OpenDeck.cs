using System.Runtime.CompilerServices;
using vantrel.context;
using vantrel.deckEditor.save;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.tournaments.limited;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.endorsement;

namespace vantrel.decks.edit;

/// <summary>
/// A deck that the player has open. It stands among the deck's data, and alone knows what they have changed and what becomes of that: whoever leaves is
/// asked, and whoever is led away, or whose match begins by itself, finds it saved. Whoever has lost their session meanwhile goes on with their changes
/// when they open it again.
/// </summary>
/// <param name="model">The deck.</param>
public sealed class OpenDeck(IDeckEditorModel model) : VersionedDataComponent
{
    /// <summary>Of the context object with the <see cref="DeckBuilderConfig"/>, from the way to the screen until the player has left it.</summary>
    public const string ContextName = "DeckEditContext";

    /// <summary>So many seconds before a match begins by itself the server can still hear of its deck. Later it takes another one.</summary>
    public const double Ahead = 3;

    private static readonly PerPlayer<StrongBox<Changes?>> interrupted = new(static () => new());

    private Request? givenUpFor;
    private (ZarnTime Match, bool IsLast)? savedFor;

    /// <summary>The deck without changes, as the server has it.</summary>
    private string before = "";

    /// <summary>Whether there are changes that the server doesn't know yet.</summary>
    public bool UnsavedChanges
    {
        get;
        set
        {
            givenUpFor = null;
            before = value ? before : describe();
            change(ref field, value);
        }
    }

    /// <summary>While this is true the deck takes no changes: what comes back from the server replaces it.</summary>
    public bool IsSaving { get; set; }

    /// <summary>What the server hasn't answered; null if it has answered all.</summary>
    public DeckSaveRequest? UnansweredSave { get; set; }

    /// <summary>Whether the player wants to go back to where they came from, or is on the way.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>Whether they have said already that their changes are to be saved then.</summary>
    public bool SavesOnLeaving { get; private set; }

    /// <summary>Which deck it is, whatever cards are in it.</summary>
    public string Identity => $"{model.GetCollectionViewModel().CollectionViewName} {model.DeckID}";

    /// <summary>Whether it is a new one that the player hasn't begun yet.</summary>
    public bool IsBlank => SerializableDeck.EMPTY_DECKID.Equals(model.DeckID) && !UnsavedChanges;

    /// <summary>Whether it can be played as it is now.</summary>
    public bool IsLegal => model.Validator?.Validate(model.InProgressPiles) != false && !model.HasUnownedCards;

    /// <summary>What the rules say against it as it is now.</summary>
    public IReadOnlyCollection<ValidationError> Faults => model.Validator?.Validate(model.InProgressPiles, out var faults) == false ? faults : [];

    /// <summary>As the server has it; null if it is none of the player's decks yet, or belongs to a run.</summary>
    public DeckComponent? Saved => model.DeckID is { } id ? Decks.Find().All.GetValueOrDefault(id) : null;

    private static bool hasSession => Finder.TryFind(out SessionProvider? session) && session.Initialized;

    private bool isWorthSaving => hasWantedChanges && !IsSaving;

    private bool hasWantedChanges => UnsavedChanges && givenUpFor is not { Denied: false };

    /// <returns>Null if the player has none open.</returns>
    public static OpenDeck? Find() =>
        ContextObjectUtil.GetContextObjectByComponent<DeckBuilderConfig>(ContextName)?.Model.Composition.GetOne<OpenDeck>();

    /// <summary>The player opens it, and finds the changes that their last session took with it, unless the deck has become another one since.</summary>
    /// <param name="hasUnsavedChanges">Whether it is worth saving as it is.</param>
    public void Open(bool hasUnsavedChanges)
    {
        before = describe();
        UnsavedChanges = hasUnsavedChanges;

        if (interrupted.Value.Value is { } left && left.Before == before)
        {
            interrupted.Value.Value = null;
            left.Redo(model);
            UnsavedChanges = true;
        }
    }

    /// <summary>The player hasn't left the deck, but lost it with their session. Then nobody could be told of their changes.</summary>
    public void KeepIfLost()
    {
        if (hasWantedChanges && !hasSession)
        {
            interrupted.Value.Value = new Changes(before, model);
        }
    }

    /// <summary>The player wants to go back.</summary>
    /// <param name="saves">See <see cref="SavesOnLeaving"/>.</param>
    public void Leave(bool saves) => (IsLeaving, SavesOnLeaving) = (true, saves);

    /// <summary>They go on building after all.</summary>
    public void Stay() => IsLeaving = SavesOnLeaving = false;

    /// <summary>The player's changes may go if they may leave. Whoever goes on building takes that back.</summary>
    public void GiveUp(Request request) => givenUpFor = request;

    /// <summary>The player has gone, whether they wanted to or not. A live round is never left with a deck that can't be played.</summary>
    public void Close()
    {
        if (isWorthSaving && (IsLegal || !Has<DeckDueData>()) && hasSession)
        {
            CommandUtil.Execute(new SaveDeck(model));
        }
    }

    /// <summary>
    /// Asked in each frame right before a match that begins by itself: saves the deck for it, whatever the player is doing. There is one try for each
    /// match, after which that begins with the deck as the server has it.
    /// </summary>
    /// <param name="isLast">Off while there is time for another try.</param>
    /// <returns>The deck as the match can have it; null until the server has it, and if it can't be played.</returns>
    public DeckComponent? SaveFor(ZarnTime match, bool isLast = true)
    {
        if (!isWorthSaving || savedFor == (match, isLast))
        {
            return IsSaving ? null : Saved;
        }

        if (IsLegal)
        {
            savedFor = (match, isLast);
            CommandUtil.Execute(new SaveDeck(model));
        }

        return null;
    }

    private string describe() => string.Join(' ', model.InProgressPiles
        .SelectMany(static pile => pile.Value.Select(card => $"{pile.Key} {card.Key} {card.Value}")).Order(StringComparer.Ordinal)
        .Prepend(Identity));

    private sealed class Changes(string before, IDeckEditorModel model)
    {
        private readonly string name = model.Composition.GetOne<DeckName>().Name;
        private readonly Dictionary<ArchetypeID, int> cards = model.InProgressPiles[DeckConstants.GENERAL_PILE].ToDictionary();
        private readonly Dictionary<ArchetypeID, int> market = model.InProgressPiles[DeckConstants.MARKET_PILE].ToDictionary();
        private readonly Dictionary<string, ArchetypeID[]?> looks =
            DeckConstants.CosmeticsPileNames.ToDictionary(static pile => pile, model.GetCosmeticsArchetypeList);

        public string Before => before;

        public void Redo(IDeckEditorModel deck)
        {
            deck.SetDeckCounts(cards);
            deck.SetMarketCounts(market);
            deck.Composition.GetOne<DeckName>().Name = name;

            foreach (var (pile, chosen) in looks)
            {
                deck.SetCosmeticsArchetype(pile, chosen, markDirty: false);
            }
        }
    }
}
