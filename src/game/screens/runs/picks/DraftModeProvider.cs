/*
 * Runs a draft from the screen's start to its end: it settles the mode, makes the matching
 * provider and binds that provider's data to the views. Picks and moves change this shared data,
 * while the provider passes picks on. Nothing here can be used before the start has set the
 * provider, since the draft data is read through it.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.data;
using vantrel.runs.draft;
using vantrel.tips;
using vrk.core.archetypes;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.runs.picks;

/// <summary>The screen on which the player picks their cards. It goes on with whichever run has led them here.</summary>
public sealed class DraftModeProvider : Component
{
    private IDraftProvider draftProvider = null!;

    public DraftData DraftData => draftProvider.Data;

    public GameModes Mode { get; private set; }

    public static DraftModeProvider Find() => Finder.FindOrThrow<DraftModeProvider>();

    /// <summary>Takes a card from the offer.</summary>
    /// <returns>Whether it can be had.</returns>
    public bool SelectItem(ArchetypeID card, Sources targetArea)
    {
        // Until the last pick is answered, another is refused and nothing changes.
        if (!DraftData.Loaded)
        {
            return false;
        }

        // Set before the pick goes out: the card area reads it to hide the taken card while the
        // others leave.
        DraftData.Taken = card;
        DraftData.AddItem(targetArea, card);

        if (draftProvider.Pick(card))
        {
            return true;
        }

        // The card was added ahead of the provider's answer, so a refusal takes that one copy out
        // again.
        DraftData.RemoveItem(targetArea, card);
        return false;
    }

    /// <summary>Moves a card that was picked.</summary>
    public void MoveItem(ArchetypeID card, Sources targetArea, Sources sourceArea)
    {
        // Adds only what was really removed, so a move never changes how many cards there are in
        // all.
        if (DraftData.RemoveItem(sourceArea, card))
        {
            DraftData.AddItem(targetArea, card);
        }
    }

    protected override void OnStarted()
    {
        // A mode handed over by navigation wins; otherwise a run that is still drafting is looked
        // for.
        Mode = ContextObjectUtil.GetContextObjectByComponent<GameMode>(GoToDraft.ContextName)?.Mode
            ?? GameModeProvider.Find().FindMode(static run => run is DraftEvent { State: EventState.EventStatus.Drafting }, GameModes.Draft);
        var session = SessionProvider.Find();
        var run = GameModeProvider.Find().GetStateForMode(Mode) as DraftEvent
            ?? throw new InvalidOperationException($"{Mode} is not supported as a Draft mode.");
        draftProvider = Mode == GameModes.Forge ? new ForgeProvider(session, run) : new TraditionalDraftProvider(session, run);
        draftProvider.Init();
        // Added before the composition is bound below, because views such as the pack label
        // require the mode data.
        DraftData.Composition!.Add(new GameModeData(Mode), new EventRank(Mode), new DraftModeData(Mode switch
        {
            GameModes.Forge => DraftModes.VantrelPvEForge,
            GameModes.Event => DraftModes.VantrelTournamentDraft,
            _ => DraftModes.VantrelPvPDraft,
        }));
        this.GetComponentOrThrow<SubscriptionProvider>().Data = DraftData.Composition;
        TipProvider.RaiseIfAny(Mode == GameModes.Forge ? TipProvider.Player_Begins_A_Forge : TipProvider.Player_Begins_A_Draft);
    }

    /// <summary>Nobody waits for long for those who are away. Whoever is back can read their cards in peace, before they take one.</summary>
    protected override void OnFrame()
    {
        var input = Engine.Current.Input;
        var isMoving = input.Mouse.Delta != Vector2.Zero || input.Touches.Touches.Length > 0 || input.Keyboard.Strokes.Length > 0 || input.Gamepads.AnyWentDown;

        if (DraftData.IsAway && isMoving)
        {
            // Cleared first, so each absence is reported as ended just once, not in every frame
            // with input.
            DraftData.IsAway = false;
            SessionProvider.Find().Write(new DraftOpened(draftProvider.DraftId!));
        }
    }

    /// <summary>
    /// Null if the start failed before a provider was made.
    /// </summary>
    protected override void OnDestroyed() => draftProvider?.Kill();
}
