using System.Collections;
using vantrel.cards;
using vantrel.context;
using vantrel.deckEditor;
using vantrel.decks.commands;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.decks.select.filters;
using vantrel.decks.text;
using vantrel.notices;
using vantrel.tutorial;
using vrk.core.data;
using vrk.core.decks;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.decks.select;

/// <summary>
/// Shows the decks that all filters of the screen let through. When the screen opens it chooses the one that the player chose last for
/// the flavour.
/// </summary>
public sealed class DeckSelectView : VersionedSubscriber<DeckSelectorModel>
{
    [Authored]
    private ItemList items = null!;

    [Authored]
    private ScrollArea scrollRect = null!;

    /// <summary>In the order in which they are shown.</summary>
    private readonly List<DeckComponent> deckList = [];
    private readonly HashSet<DeckComponent> shown = [];
    private DeckSelectFilterData[] filters = [];
    private FilteredVersionedList<DeckComponent> matching = null!;
    private DeckFlavorFilterData? flavorFilterData;
    private string cachedFlavor = "";

    /// <summary>The deck that the player has just built or looked at, and wants to go on with.</summary>
    private DeckID? built;

    /// <summary>Those that are shown.</summary>
    public IReadOnlyList<DeckComponent> DeckList => deckList;

    private PlayerAcknowledgementState? confirmation => Model!.TryGetOne<PlayerAcknowledgementState>();

    private HashSet<string> names => [.. Model!.Decks.Select(static deck => deck.GetOne<NameLookup>().Name ?? "")];

    protected override ulong version
    {
        get
        {
            var sum = base.version;

            foreach (var filter in filters)
            {
                sum += filter.Version;
            }

            return sum;
        }
    }

    /// <summary>Shows the player a deck that they have come to. They can't go on with it before they have confirmed it.</summary>
    public void HighlightDeck(DeckComponent deck) => choose(deck, isConfirmed: isChosen(deck));

    /// <summary>The player has pressed a deck, which means what the select mode says.</summary>
    public void HandleDeckButton(DeckComponent deck)
    {
        choose(deck);

        switch (Model!.SelectMode)
        {
            case DeckSelectAction.Edit:
                CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(Model.GetOne<DeckFormatData>(), deck)));
                break;
            case DeckSelectAction.Delete:
                StartTask(delete(deck));
                break;
            case DeckSelectAction.Clone when !ContextObjectUtil.HasContextObject(CloneDeckCommand.ContextName):
                StartTask(clone(deck));
                break;
            case DeckSelectAction.CloneForFormat:
                CopyForOtherFormat(deck);
                break;
            case DeckSelectAction.Share:
                CommandUtil.Execute(new ExportAndShareDeck(deck));
                break;
        }

        Model.SelectMode = Model.DefaultSelectMode;
    }

    /// <summary>Does something with the chosen deck.</summary>
    public void Event_Act(DeckSelectAction action)
    {
        if (Model?.SelectedDeck is { } deck)
        {
            Model.SelectMode = action;
            HandleDeckButton(deck);
        }
    }

    /// <summary>Makes a copy of a deck, which may be none of those that are shown, and chooses that.</summary>
    public void CopyForOtherFormat(DeckComponent deck)
    {
        if (!ContextObjectUtil.HasContextObject(CloneDeckCommand.ContextName))
        {
            StartTask(cloneForFormat(deck));
        }
    }

    /// <summary>A deck that the player has just made or bought stands first.</summary>
    /// <param name="made">Null if there is none after all.</param>
    public void ShowNew(DeckID? made)
    {
        if (made is not null && Decks.Find().All.TryGetValue(made, out var deck))
        {
            lookAt(deck);
            choose(deck);
            scrollRect.VerticalPosition = 1;
        }
    }

    protected override void modelChanged()
    {
        filters = Model!.GetMany<DeckSelectFilterData>();
        matching = new FilteredVersionedList<DeckComponent>(Model.Decks) { Filter = matches };
        flavorFilterData = Model.TryGetOne<DeckFlavorFilterData>();

        // Whoever comes back from a deck goes on with that one.
        if (OpenDeck.Find() is { IsLeaving: true, Saved: { } deck })
        {
            built = deck.DeckID;
            lookAt(deck);
        }
    }

    protected override void dirtyUpdate()
    {
        var isOther = filter();

        if (flavorFilterData is { FilteringActive: true } && flavorFilterData.CurrentFlavor != cachedFlavor)
        {
            var isFirst = cachedFlavor.Length == 0;
            cachedFlavor = flavorFilterData.CurrentFlavor;

            if (isFirst || isOther)
            {
                chooseInitialDeck(cachedFlavor);
            }
            else if (Model!.SelectedDeck is { } kept)
            {
                // Home and the next choice begin with it, too.
                Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().Prefer(kept);
            }
        }

        mark();
    }

    /// <returns>Whether other decks are shown now. Another order alone is none of the player's doing, and would confuse them.</returns>
    private bool filter()
    {
        // A filter may let others through by now.
        matching.MarkDirty();

        if (shown.SetEquals(matching))
        {
            return false;
        }

        deckList.Clear();
        deckList.AddRange(matching);
        shown.Clear();
        shown.UnionWith(deckList);
        items.SetData(deckList.Select(static deck => deck.Composition));
        return true;
    }

    private bool matches(DeckComponent deck)
    {
        foreach (var filter in filters)
        {
            if (!filter.Matches(deck))
            {
                return false;
            }
        }

        return true;
    }

    private void choose(DeckComponent? deck, bool isConfirmed = true)
    {
        Model!.SelectedDeck = deck;
        Model.TryGetOne<SelectedData>()?.Selected = deck?.Composition;
        confirmation?.Acknowledged = isConfirmed;

        if (deck is not null)
        {
            Finder.FindOrThrow<LocalDeckListViewState>().See(deck.DeckID);
        }

        mark();
    }

    private void chooseInitialDeck(string flavor)
    {
        // Somebody is about to help them choose.
        if (built is null && Model!.TryGetOne<DeckFormatData>()?.GameMode == GameModes.Gauntlet
            && Finder.TryFind(out OnboardingProvider? lines) && lines.ShouldShowTutorial(GauntletDeckSelectOnboardingTrigger.Deck))
        {
            choose(deck: null);
            return;
        }

        var preferred = Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>();
        var deck = (built ?? preferred.GetDeckByFlavor(flavor)) is { } id ? VantrelDecks.GetDecksForFlavor(flavor).GetValueOrDefault(id) : null;
        built = null;

        // A game that offers decks has none of the player's own.
        if (deck is null || !Model!.Decks.Contains(deck))
        {
            // One that can't be played is no good beginning.
            var (formats, format) = (Finder.FindOrThrow<DeckValidationProvider>(), Model!.GetOne<DeckFormatData>().DeckFormatID);
            deck = deckList.Find(other => formats.Allows(other, format, out _)) ?? deckList.FirstOrDefault();

            if (deck is null)
            {
                preferred.ClearPreferredDeck(flavor);
            }
            else if (DeckFlavors.Of(deck).Contains(flavor))
            {
                preferred.SetPreferredDeck(flavor, deck.DeckID);
            }
        }

        choose(deck);
    }

    private IEnumerator delete(DeckComponent deck)
    {
        // Once it is gone, nobody knows where it stood.
        var place = deckList.IndexOf(deck);
        DeckComponent[] neighbours = [.. deckList.Skip(place + 1), .. deckList.Take(place).Reverse()];
        var deletion = new DeleteDeckCommand(deck);
        yield return deletion;

        // The next one takes its place under the player's hand, unless they have gone on to another meanwhile.
        if (deletion.Deleted && deck == Model!.SelectedDeck)
        {
            choose(neighbours.FirstOrDefault(Model.Decks.Contains));
        }
    }

    private IEnumerator clone(DeckComponent deck)
    {
        var copy = new CloneDeckCommand(new DeckInProgress(deck), names);
        yield return copy;
        ShowNew(copy.ClonedDeck?.DeckID);
    }

    private IEnumerator cloneForFormat(DeckComponent deck)
    {
        var copy = new CloneDeckForOtherFormat(deck, names);
        yield return copy;
        var before = flavorFilterData?.CurrentFlavor;
        ShowNew(copy.ClonedDeck?.DeckID);

        // It lies among others, and players would look there for the one that they copied.
        if (copy.ClonedDeck is { } made && flavorFilterData?.CurrentFlavor != before)
        {
            var place = before == DeckFormatData.EXPEDITION_FLAVOR ? "decks.flavor.expedition" : "decks.flavor.all";
            Toaster.Tell(L.LT("decks.copyFor.made", made.Name, deck.GetOne<NameLookup>().Name ?? "", L.LT(place)));
        }
    }

    /// <summary>A new deck has to be shown where the player looks for it.</summary>
    private void lookAt(DeckComponent deck)
    {
        if (Model!.TryGetOne<DeckTextFilterData>() is { } search && !search.Matches(deck))
        {
            search.Reset();
        }

        if (flavorFilterData is not null
            && Model!.TryGetOne<DeckFormatData>() is { AllowFormatChange: true } format
            && DeckFlavors.FindNearest(deck, flavorFilterData.CurrentFlavor) is var flavor
            && flavor != flavorFilterData.CurrentFlavor)
        {
            flavorFilterData.CurrentFlavor = format.DeckFlavor = flavor;
            built = deck.DeckID;
        }
    }

    /// <summary>Whether the player can go on with this deck.</summary>
    private bool isChosen(DeckComponent deck) => deck == Model!.SelectedDeck && confirmation is null or { Acknowledged: true };

    private void mark()
    {
        foreach (var deck in Model!.Decks)
        {
            deck.Composition?.TryGetOne<DeckSelectData>()?.Selected = isChosen(deck);
        }
    }
}
