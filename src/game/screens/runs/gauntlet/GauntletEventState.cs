/*
 * Follows the player's gauntlet through the server's messages. Status and progress both go through
 * take, which stores the status, derives State from its type and shows the rounds again. A status
 * message also has the player's deck looked up and is noted as an answer, while the end of a run
 * and errors go to handlers that are inherited.
 */
using System.Collections;
using vantrel.cards;
using vantrel.rewards;
using vrk.core.decks;

namespace vantrel.runs.gauntlet;

/// <summary>The player's gauntlet.</summary>
public sealed class GauntletEventState : AskedEventState
{
    /// <summary>Places count from 0.</summary>
    private static readonly int[] bosses = [7];
    /// <summary>
    /// Place 6 is the seventh opponent, right before the boss in place 7.
    /// </summary>
    private static readonly int[] miniBosses = [6];

    /// <summary>
    /// The only store of the status: Status reads and writes through it, so Opponents can't differ
    /// from it.
    /// </summary>
    private readonly SurvivalStatusData opponents = new();

    public GauntletEventState()
        : base(GameModes.Gauntlet, "SurvivalModeGetStatus")
    {
    }

    public SurvivalStatus? Status
    {
        get => opponents.Status;
        private set => opponents.Status = value;
    }

    /// <summary>
    /// Lives left and lost add up to the same total throughout a run: 2 left and 1 lost give 3, as
    /// do 1 and 2. Without a status it is 1.
    /// </summary>
    public override int TotalLives => Status is { LivesRemaining: { } left, Losses: { } losses } ? left + losses : 1;

    public override StatusData? Opponents => Status is null ? null : opponents;

    public override IReadOnlyDictionary<int, ChestRewardStates[]> ChestRewards =>
        Finder.TryFind(out SurvivalRewardsData? prizes) && prizes.Rewards is { } chests ? chests : base.ChestRewards;

    public override IReadOnlyList<int> BossRounds => bosses;

    public override IReadOnlyList<int> MiniBossRounds => miniBosses;

    public override void AddListeners(SessionProvider session)
    {
        session.AddListener<SurvivalModeStatus>(handleStatus);
        session.AddListener<SurvivalModeProgress>(handleProgress);
        session.AddListener<SurvivalModeOver>(end);
        session.AddListener<SurvivalModeError>(handleError);
    }

    public override void RemoveListeners(SessionProvider session)
    {
        // Has to mirror AddListeners, or a handler would go on receiving messages.
        session.RemoveListener<SurvivalModeStatus>(handleStatus);
        session.RemoveListener<SurvivalModeProgress>(handleProgress);
        session.RemoveListener<SurvivalModeOver>(end);
        session.RemoveListener<SurvivalModeError>(handleError);
    }

    protected override void forget()
    {
        // From here on Opponents is null and TotalLives is 1.
        Status = null;
        base.forget();
    }

    private void handleStatus(SurvivalModeStatus message)
    {
        take(message.Status);

        if (message.Status?.PlayerDeck is { } deck)
        {
            CommandUtil.Execute(showDeck(deck));
        }

        noteAnswer();
    }

    private void handleProgress(SurvivalModeProgress message) => take(message.NewStatus);

    private void take(SurvivalStatus? status)
    {
        Status = status;
        // Any status other than SurvivalInProgress counts as Complete, null included.
        State = status is SurvivalInProgress ? EventStatus.InProgress : EventStatus.Complete;
        ShowRounds();
    }

    private IEnumerator showDeck(DeckID id)
    {
        var decks = Decks.Find();

        // The status can arrive before the decks are loaded, so the lookup waits for them.
        while (!decks.Initialized)
        {
            yield return null;
        }

        // An ID that isn't among the decks leaves PlayerDeck as it was.
        if (decks.All.TryGetValue(id, out var deck))
        {
            AvatarData.PlayerDeck = deck;
        }
    }
}
