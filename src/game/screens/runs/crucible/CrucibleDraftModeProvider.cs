/*
 * Runs the screen on which the player picks theme packs or a starting relic for a crucible.
 * SelectCrucibleDraftChoice opens it and waits until the run is past drafting.
 * CrucibleDraftModeProvider looks at the run's status each frame, rebuilds the deck and the offers
 * when it changes, and sends picks to the server. A click on CrucibleDraftSelectButton passes the
 * ID of its offer to MakeDraftChoice; the screen moves on only with the next status, not with the
 * click.
 */
using System.Collections;
using vantrel.cards;
using vantrel.commands;
using vantrel.data;
using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vantrel.navigation;
using vantrel.ui.lists;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.errors;
using vrk.core.ids;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.runs.crucible;

/// <summary>Lets the player choose what joins the deck of the crucible, until there is nothing left to choose.</summary>
public sealed class SelectCrucibleDraftChoice : Command, IFailable
{
    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        // The screen may not be there yet, so the condition is false until its provider is found.
        // A run that is Initial or Drafting keeps it false too.
        yield return new VisitScreen(
            VtrScenes.CrucibleDraft, static () => Finder.TryFind(out CrucibleDraftModeProvider? screen) && screen.SelectionMade);

        // Whoever is on another screen by now left without finishing, which callers see as a
        // failure. Otherwise Status keeps its default.
        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.CrucibleDraft)
        {
            Status = new ErrorInfo { Code = -1, Exception = new OperationCanceledException("Crucible Draft Selection Cancelled.") };
        }
    }
}

/// <summary>The cards of a pack.</summary>
public sealed class CrucibleDraftCardData(IReadOnlyList<ArchetypeID> cards) : DataComponent
{
    public IReadOnlyList<ArchetypeID> Cards => cards;
}

/// <summary>The screen on which the player chooses what joins the deck. It follows what the server offers.</summary>
public sealed class CrucibleDraftModeProvider : Component
{
    /// <summary>For packs and for relics.</summary>
    [Authored]
    private SubscriptionProvider pack = null!;

    [Authored]
    private SubscriptionProvider relic = null!;

    /// <summary>Where they stand.</summary>
    [Authored]
    private Transform row = null!;

    private readonly ShownCopies shown = [];
    /// <summary>
    /// This and the note are handed to the screen once in OnStarted; show later changes their text
    /// in place.
    /// </summary>
    private readonly BasicName label = new(null);
    private readonly BasicDescription note = new(null);
    private ArchetypeStacks deck = null!;
    private CrucibleEventState run = null!;
    /// <summary>
    /// Null until the first status is shown, so that one always counts as new.
    /// </summary>
    private CrucibleModeStatus? shownStatus;
    /// <summary>
    /// False from a pick until the server refuses it, fails to answer or sends a new status. A
    /// success alone doesn't set it, so nobody can pick again from offers that are out of date.
    /// </summary>
    private bool isAnswered = true;

    /// <summary>Whether the next match can begin.</summary>
    public bool SelectionMade => run.State is not (EventState.EventStatus.Drafting or EventState.EventStatus.Initial);

    public void MakeDraftChoice(WrappedID choice)
    {
        // Whoever has left since their last choice and come back still waits for its answer.
        if (isAnswered && !CommandRegistry.IsRunning<AskServer<CrucibleModeStatus, CrucibleModeError>>())
        {
            // Set before the request goes out, so a second click finds it closed. The callback
            // uses |= because a new status may have opened it already, and a plain assignment
            // would shut it again after a success.
            isAnswered = false;

            // What was refused or never answered can be chosen again.
            CommandUtil.Execute(new AskServer<CrucibleModeStatus, CrucibleModeError>(
                new CrucibleModeMakeDraftPick(choice), static refusal => refusal.Msg?.DisplayText ?? "").Then(asked => isAnswered |= asked.Error is not null));
        }
    }

    protected override void OnStarted()
    {
        // Fails at once if the mode has no state or one of another type, since OnFrame and
        // SelectionMade can't do without it.
        run = GameModeProvider.Find().GetStateForMode(GameModes.Crucible) as CrucibleEventState
            ?? throw new InvalidOperationException("There are no crucibles.");
        deck = new ArchetypeStacks(ArchetypeSourceData.Sources.Deck, combinePremiums: true);
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(
            new GameModeData(GameModes.Crucible), new DeckAndSideboardCards(canRemove: false, new DeckSource(deck)), label, note);
    }

    protected override void OnFrame()
    {
        // Without a status the screen stays as it is. Comparing with the last one keeps the offers
        // from being rebuilt, and the selection from being lost, on each frame.
        if (run.CurrentStatus is { } status && status != shownStatus)
        {
            shownStatus = status;
            isAnswered = true;
            show(status);
        }
    }

    private void show(CrucibleModeStatus status)
    {
        // The deck is brought up to date before the check for a choice, so the last pick shows
        // even when nothing more is offered.
        var piles = status.PlayerDeck?.Piles ?? [];
        var cards = piles.GetValueOrDefault(DeckConstants.GENERAL_PILE, []).Concat(piles.GetValueOrDefault(DeckConstants.CRUCIBLE_RELICS_PILE, []));
        // Cards of both piles are counted together: two copies in one and one in the other make 3.
        // A missing pile counts as empty.
        deck.SetAllCounts(cards.CountBy(static card => card).ToDictionary());

        // Returns before the offers are cleared, so the old ones stay in view while there is
        // nothing to choose.
        if (status.Status is not CruciblePicking { Choice: { } choice })
        {
            return;
        }

        // A choice of neither kind below leaves the row empty and the heading as it was.
        shown.Clear();

        if (choice is CrucibleThemePackChoice packs)
        {
            label.SetName(L.LT("crucible.draftchoice.themepack.label"));
            note.SetDescription(L.LT("crucible.draftchoice.themepack.note"));

            foreach (var (id, offered) in packs.Choices)
            {
                // The ID is the key under which the server offered the pack, and it is what a pick
                // sends back.
                shown.Add(pack, row, new DataComposition(
                    new IDComponent<WrappedID>(id), new BasicName(offered.CategoryName?.DisplayText), new CrucibleDraftCardData(offered.Cards)));
            }
        }
        else if (choice is CrucibleStartingRelicChoice relics)
        {
            label.SetName(L.LT("crucible.draftchoice.startingrelic.label"));
            note.SetDescription(L.LT("crucible.draftchoice.startingrelic.note"));

            foreach (var (id, offered) in relics.Choices)
            {
                // A relic whose archetype isn't known gets no place in the row.
                if (Archetypes.Find().TryGetArchetype(offered, out var card))
                {
                    // A relic goes out as a pack of one card, in the same kind of data as a theme
                    // pack.
                    shown.Add(relic, row, new DataComposition(
                        new IDComponent<WrappedID>(id), new BasicName(card.TryGetOne<NameLookup>()?.Name), new CrucibleDraftCardData([offered])));
                }
            }
        }

        StartTask(beginThere());
    }

    /// <summary>Keys would go on elsewhere, since what was selected before is gone.</summary>
    private IEnumerator beginThere()
    {
        // Goes on in the next frame, when the offers may have changed again; hence the checks that
        // follow.
        yield return null;

        // The button is found by its object name, "Take"; under another name nothing gets
        // selected, and no error tells of it. The var pattern matches null too, so Exists decides.
        if (shown is [var first, ..] && first.Exists() && first.Transform.Find("Take") is var take && take.Exists())
        {
            EventSystem.Current.SelectIfAllowed(take.Object);
        }
    }
}

/// <summary>Shows the cards of a pack.</summary>
public sealed class CrucibleDraftCardRenderer : Subscriber<CrucibleDraftCardData>
{
    /// <summary>A place for each card.</summary>
    [Authored]
    private SubscriptionProvider[] cards = [];

    protected override void modelChanged()
    {
        // Goes by places, not by cards: with 3 places and 2 cards the third is hidden, and cards
        // beyond the last place aren't shown.
        for (var i = 0; i < cards.Length; i++)
        {
            // An unknown archetype gives null as well, which hides its own place without moving
            // the others up.
            var card = i < Model!.Cards.Count && Archetypes.Find().TryGetArchetype(Model.Cards[i], out var found) ? found : null;
            cards[i].Object.SetActive(card is not null);

            // A hidden place keeps its former data until a card fills it again.
            if (card?.Composition is { } data)
            {
                cards[i].Data = data;
            }
        }
    }
}

/// <summary>Has a pack or a relic join the deck.</summary>
public sealed class CrucibleDraftSelectButton : Subscriber<IDComponent<WrappedID>>
{
    public void Event_OnClick()
    {
        // Does nothing as long as no offer is bound to the button.
        if (Model is { ID: var choice })
        {
            Finder.FindOrThrow<CrucibleDraftModeProvider>().MakeDraftChoice(choice);
        }
    }
}
