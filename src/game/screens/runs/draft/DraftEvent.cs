using vantrel.campaigns.nodes;
using vantrel.cards;
using vantrel.decks.formats;
using vantrel.rewards;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.draft;
using vrk.core.ids;

namespace vantrel.runs.draft;

/// <summary>A run for which the player picks cards. It follows the one of its kind, among all that the server tells of.</summary>
public abstract class DraftEvent : EventState
{
    private readonly DraftModes[] draftModes;
    private DraftStatusData? opponents;

    /// <param name="mode">What it is played for.</param>
    /// <param name="draftModes">As the server calls it. The first one tells what it costs and brings.</param>
    protected DraftEvent(GameModes mode, params DraftModes[] draftModes)
        : base(mode)
    {
        this.draftModes = draftModes;
        EventData.Add(new DeckFormatData(DeckFormatData.DefaultDeckFlavor, mode, deckFormatID: null, allowFormatChange: true));
    }

    /// <summary>Null without a run.</summary>
    public virtual DraftEntryID? DraftId { get; private set; }

    /// <inheritdoc cref="DraftId"/>
    public virtual VantrelDraftState? CurrentState { get; private set; }

    public DraftModes DraftMode => draftModes[0];

    public override int TotalLives => CurrentState?.Info is { } info ? info.Losses + info.LivesRemaining : 0;

    public override StatusData? Opponents => opponents;

    public override IReadOnlyDictionary<int, ChestRewardStates[]> ChestRewards =>
        Finder.TryFind(out DraftManifest? manifest) ? manifest.GetChestRewardsForMode(DraftMode) : base.ChestRewards;

    public override IReadOnlyDictionary<int, RewardDefinition[]>? NonChestRewards =>
        Finder.TryFind(out DraftManifest? manifest) ? manifest.GetNonChestRewardsForMode(DraftMode) : null;

    public override void AddListeners(SessionProvider session)
    {
        session.AddListener<ActiveDrafts>(take);
        session.AddListener<DraftStateUpdated>(take);
        session.AddListener<DraftEnded>(handleDraftEnded);
    }

    public override void RemoveListeners(SessionProvider session)
    {
        session.RemoveListener<ActiveDrafts>(take);
        session.RemoveListener<DraftStateUpdated>(take);
        session.RemoveListener<DraftEnded>(handleDraftEnded);
    }

    public override void Reset()
    {
        (DraftId, CurrentState, opponents) = (null, null, null);
        AvatarData.Reset();
        State = EventStatus.Initial;
    }

    /// <summary>The deck that the player plays with; null as long as they pick.</summary>
    protected abstract SerializableDeck? deckOf(VantrelDraftState state);

    /// <summary>The server tells how a run stands. It may be of another kind.</summary>
    protected virtual void handleDraftState(DraftEntryID id, DraftUserState? newState)
    {
        if (newState is not VantrelDraftState state || !draftModes.Contains(state.DraftMode) || (DraftId is not null && !DraftId.Equals(id)))
        {
            return;
        }

        (DraftId, CurrentState, opponents) = (id, state, new DraftStatusData(state.Info));

        if (state.CurrentSubState is not Picking && deckOf(state) is { } deck)
        {
            AvatarData.PlayerDeck = Decks.Find().Create(deck);
        }

        State = state.CurrentSubState switch
        {
            Picking => EventStatus.Drafting,
            Playing => EventStatus.InProgress,
            ClaimingRewards { Result: WonDraft } => EventStatus.Won,
            ClaimingRewards => EventStatus.Lost,
            _ => State,
        };
        ShowRounds();
    }

    protected virtual void handleDraftEnded(DraftEnded message)
    {
        if (DraftId is not null && DraftId.Equals(message.InstanceID))
        {
            Reset();
        }
    }

    private void take(ActiveDrafts message)
    {
        foreach (var (id, state) in message.States)
        {
            handleDraftState(id, state);
        }
    }

    private void take(DraftStateUpdated message)
    {
        if (message.InstanceID is { } id)
        {
            handleDraftState(id, message.State);
        }
    }
}

/// <summary>The opponents of a run for which the player has picked cards.</summary>
public sealed class DraftStatusData(ModeInfo? info) : StatusData
{
    public override IReadOnlyDictionary<int, OpponentDisplayData> OpponentStatuses { get; } = (info?.Opponents ?? []).Index().ToDictionary(
        static one => one.Index, static one => new OpponentDisplayData(one.Item.Status, one.Item.Name, one.Item.Image, one.Item.Round, one.Item.Losses));
}
