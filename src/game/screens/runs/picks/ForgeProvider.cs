using static vantrel.decks.model.ArchetypeSourceData;
using vantrel.cards;
using vantrel.commands;
using vantrel.data;
using vantrel.decks.edit;
using vantrel.navigation;
using vantrel.runs.draft;
using vrk.core.archetypes;
using vrk.core.draft;
using vrk.core.ids;

namespace vantrel.runs.picks;

/// <summary>One card of a few, again and again, and each stays in the deck.</summary>
public class ForgeProvider : IDraftProvider
{
    protected readonly SessionProvider session;
    protected readonly DraftEvent run;
    protected readonly BasicProgress progress = new(0, 0);

    private DraftEntryID? draftId;
    private bool isLeft;

    public ForgeProvider(SessionProvider session, DraftEvent run)
    {
        (this.session, this.run, draftId) = (session, run, run.DraftId);
        _ = new DataComposition(Data, new ArchetypeDragState(), Data.Cards, progress);
        session.AddListener<DraftStateUpdated>(follow);
        session.AddListener<DraftEnded>(handleDraftEnded);
    }

    public DraftData Data { get; } = new();

    /// <summary>Players can be on the way to another one already, which their run is then about.</summary>
    public DraftEntryID? DraftId => draftId ??= run.DraftId;

    /// <summary>As the player sees it.</summary>
    protected DraftUserState? State { get; private set; }

    private static bool isAsking => CommandRegistry.IsRunning<AskServer<DraftStateUpdated, DraftEnded>>();

    public void Init()
    {
        if (run.CurrentState is { } state)
        {
            updateWithState(state);
        }

        // Whoever has left and come back since their last pick would pick anew from the same cards, and get the first one.
        if (isAsking)
        {
            Data.Loaded = false;
            CommandUtil.Execute(new While(static () => isAsking).Then(_ => !isLeft, showAnew));
        }
    }

    public virtual bool Pick(ArchetypeID card)
    {
        Data.Loaded = false;
        ask(new DraftSelection(DraftId!, card));
        return true;
    }

    public void Kill()
    {
        isLeft = true;
        session.RemoveListener<DraftStateUpdated>(follow);
        session.RemoveListener<DraftEnded>(handleDraftEnded);
    }

    /// <summary>The run is over while the player picks, which was decided elsewhere. There is nothing to wait for.</summary>
    protected virtual void handleDraftEnded(DraftEnded message)
    {
        // In a tournament the last pick ends it as well, and the tournament leads on.
        if (message.InstanceID?.Equals(DraftId) != false && run.Mode != GameModes.Event)
        {
            CommandUtil.Execute(new GoToLanding());
        }
    }

    /// <summary>Has the server note a pick. Whoever hears nothing of it reads that, and can pick again.</summary>
    protected void ask(object pick) => CommandUtil.Execute(new AskServer<DraftStateUpdated, DraftEnded>(
        pick, static _ => null, answer => answer.InstanceID?.Equals(DraftId) == true, end => end.InstanceID?.Equals(DraftId) != false)
        .Then(asked => asked.IsUnanswered && !isLeft, showAnew));

    /// <summary>The player has picked their last card.</summary>
    protected virtual void leave() => CommandUtil.Execute(new GoToEvents(run.Mode, wonMatch: false));

    protected virtual void show(Picking pick, DraftUserState state)
    {
        Data.RemainingPicks = pick.RemainingPicks;
        progress.Set(pick.SelectionInfo?.PickNum ?? 0, pick.RemainingPicks + (pick.SelectionInfo?.PickNum ?? 1) - 1);
        Data.AddItems(Sources.Collection, pick.SelectionInfo?.Choices ?? []);
        Data.AddItems(Sources.Deck, state.Collection?.PreviousPicks.Select(static picked => picked.Item1) ?? []);
    }

    private void showAnew()
    {
        State = null;
        Init();
    }

    private void follow(DraftStateUpdated message)
    {
        // Other runs go on too.
        if (message.State is { } state && message.InstanceID?.Equals(DraftId) == true)
        {
            updateWithState(state);
        }
    }

    private void updateWithState(DraftUserState state)
    {
        if (state == State)
        {
            return;
        }

        var wasPlaying = State?.CurrentSubState is Playing;
        State = state;

        if (state.CurrentSubState is Picking pick)
        {
            show(pick, state);
        }
        else if (state.CurrentSubState is Playing && !wasPlaying)
        {
            Data.RemainingPicks = 0;
            leave();
        }

        // Whoever comes back to a table at which they have chosen waits for the others, who hand on the next pack.
        Data.Loaded = state.CurrentSubState is not Picking { SelectionInfo.Choices: [] };
    }
}
