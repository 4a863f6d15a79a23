/*
 * Keeps the player's crucible run in step with the server. Each CrucibleModeStatus ends in take,
 * which copies it into the fields, the player's deck and State, and only then calls ShowRounds and
 * noteAnswer, so whatever these trigger sees the new status whole. The chests arrive apart from
 * it, through CrucibleInfoProvider.
 */
using vantrel.campaigns.nodes;
using vantrel.cards;
using vantrel.rewards;
using vrk.core.decks;
using vrk.core.switchboard;

namespace vantrel.runs.crucible;

/// <summary>The player's crucible.</summary>
public sealed class CrucibleEventState : AskedEventState
{
    public const string Feature = "cruciblefeature";

    /// <summary>Places count from 0.</summary>
    private static readonly int[] miniBosses = [7];

    private CrucibleStatusData? opponents;
    private int totalLives;

    public CrucibleEventState()
        : base(GameModes.Crucible, "CrucibleModeGetStatus")
    {
    }

    public static bool IsOpen => Finder.TryFind(out FeatureSwitchboard? features) && features.GetStatus(Feature);

    /// <summary>Null without a run.</summary>
    public CrucibleModeStatus? CurrentStatus { get; private set; }

    public override int TotalLives => totalLives;

    public override StatusData? Opponents => opponents;

    public override IReadOnlyDictionary<int, ChestRewardStates[]> ChestRewards =>
        Finder.TryFind(out CrucibleInfoProvider? info) ? info.CrucibleModeRewards : base.ChestRewards;

    /// <summary>
    /// The 7 is the eighth opponent, since CrucibleStatusData numbers them from 0 too.
    /// </summary>
    public override IReadOnlyList<int> MiniBossRounds => miniBosses;

    public override void Request()
    {
        if (IsOpen)
        {
            base.Request();
        }
        else
        {
            // While the feature is closed nothing is sent and no status will answer, so the
            // request is noted as answered here.
            noteAnswer();
        }
    }

    public override void AddListeners(SessionProvider session)
    {
        session.AddListener<CrucibleModeOver>(end);
        session.AddListener<CrucibleModeError>(handleError);
        session.AddListener<CrucibleModeStatus>(take);
    }

    public override void RemoveListeners(SessionProvider session)
    {
        session.RemoveListener<CrucibleModeOver>(end);
        session.RemoveListener<CrucibleModeError>(handleError);
        session.RemoveListener<CrucibleModeStatus>(take);
    }

    protected override void forget()
    {
        (CurrentStatus, opponents, totalLives) = (null, null, 0);
        base.forget();
    }

    private void take(CrucibleModeStatus status)
    {
        (CurrentStatus, opponents) = (status, new CrucibleStatusData(status));

        if (status.LivesRemaining is { } left)
        {
            // Lost lives are added back, so the total holds through a run: 2 left and 1 loss give
            // 3, as did 3 left and none. Without LivesRemaining the earlier total stays.
            totalLives = left + (status.Losses ?? 0);
        }

        if (status.PlayerDeck is { } deck)
        {
            AvatarData.PlayerDeck = Decks.Find().Create(deck);
        }

        // The bare CrucibleCompleted must follow the two with a result, as it catches a missing or
        // different one. A null or unknown status leaves State as it was.
        State = status.Status switch
        {
            CruciblePicking => EventStatus.Drafting,
            CrucibleAwaitingNextGame => EventStatus.InProgress,
            CrucibleCompleted { Result: "Won" } => EventStatus.Won,
            CrucibleCompleted { Result: "Lost" } => EventStatus.Lost,
            CrucibleCompleted => EventStatus.Complete,
            _ => State,
        };
        ShowRounds();
        noteAnswer();
    }
}

/// <summary>The opponents of a crucible.</summary>
public sealed class CrucibleStatusData(CrucibleModeStatus? status) : StatusData
{
    /// <summary>
    /// The key is the place in the line, so an opponent who stands there twice gets two entries,
    /// each with at most one loss.
    /// </summary>
    public override IReadOnlyDictionary<int, OpponentDisplayData> OpponentStatuses { get; } = (status?.Opponents ?? []).Index().ToDictionary(
        static one => one.Index,
        static one => new OpponentDisplayData(one.Item.Status, one.Item.Name, one.Item.Image, one.Index, one.Item.Status == OpponentStatus.Lost ? 1 : 0));
}
