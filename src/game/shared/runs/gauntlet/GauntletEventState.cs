/*
 * Follows the player's gauntlet run through the server's messages. Request asks for the status;
 * the answer and later progress both go through take, which replaces the status and derives State
 * from it. An end message, or an error while that question is open, empties the run through
 * forget. Initialized turns true with a status answer or an end, and Reset turns it false.
 * AddListeners has to run first, or no answer reaches these handlers.
 */
using System.Collections;
using vantrel.cards;
using vantrel.decks.formats;
using vantrel.rewards;
using vrk.core.decks;
using vrk.core.serverData;

namespace vantrel.runs.gauntlet;

/// <summary>The player's gauntlet.</summary>
public sealed class GauntletEventState : EventState, IAsyncData
{
    /// <summary>Places count from 0.</summary>
    private static readonly int[] bosses = [7];
    private static readonly int[] miniBosses = [6];

    private readonly SurvivalStatusData opponents = new();
    /// <summary>
    /// True from Request until a status or an end arrives; handleError reads an error differently
    /// depending on it.
    /// </summary>
    private bool isAsking;

    public GauntletEventState()
        : base(GameModes.Gauntlet) => EventData.Add(new DeckFormatData(DeckFormatData.DefaultDeckFlavor, GameModes.Gauntlet, deckFormatID: null, allowFormatChange: true));

    public bool Initialized { get; private set; }

    public SurvivalStatus? Status
    {
        get => opponents.Status;
        private set => opponents.Status = value;
    }

    /// <summary>
    /// Two lives left and one loss give 3. Without a status, or if either number is null, it is 1.
    /// </summary>
    public override int TotalLives => Status is { LivesRemaining: { } left, Losses: { } losses } ? left + losses : 1;

    public override StatusData? Opponents => Status is null ? null : opponents;

    public override IReadOnlyDictionary<int, ChestRewardStates[]> ChestRewards => Finder.TryFind(out SurvivalRewardsData? prizes) && prizes.Rewards is { } chests ? chests : base.ChestRewards;

    public override IReadOnlyList<int> BossRounds => bosses;

    public override IReadOnlyList<int> MiniBossRounds => miniBosses;

    public void Request()
    {
        isAsking = true;
        SessionProvider.Find().WriteSimpleMessage("SurvivalModeGetStatus");
    }

    public override void AddListeners(SessionProvider session)
    {
        session.AddListener<SurvivalModeStatus>(handleStatus);
        session.AddListener<SurvivalModeProgress>(handleProgress);
        session.AddListener<SurvivalModeOver>(end);
        session.AddListener<SurvivalModeError>(handleError);
    }

    public override void RemoveListeners(SessionProvider session)
    {
        session.RemoveListener<SurvivalModeStatus>(handleStatus);
        session.RemoveListener<SurvivalModeProgress>(handleProgress);
        session.RemoveListener<SurvivalModeOver>(end);
        session.RemoveListener<SurvivalModeError>(handleError);
    }

    public override void Reset()
    {
        forget();
        Initialized = isAsking = false;
    }

    private void handleStatus(SurvivalModeStatus message)
    {
        isAsking = false;
        take(message.Status);

        if (message.Status?.PlayerDeck is { } deck)
        {
            // The deck may have to wait for the collection, so it loads in a coroutine, and
            // Initialized doesn't wait for it.
            CommandUtil.Execute(showDeck(deck));
        }

        Initialized = true;
    }

    private void handleProgress(SurvivalModeProgress message) => take(message.NewStatus);

    private void take(SurvivalStatus? status)
    {
        Status = status;
        // Whatever isn't SurvivalInProgress counts as complete, null included; forget is what sets
        // Initial.
        State = status is SurvivalInProgress ? EventStatus.InProgress : EventStatus.Complete;
        ShowRounds();
    }

    /// <summary>Only the answer to the question about the run says that there is none. Whatever else was refused, the run goes on.</summary>
    private void handleError()
    {
        if (isAsking)
        {
            end();
        }
        else
        {
            // Request sets isAsking, so a second error before the answer goes to end instead of
            // asking again without limit.
            Request();
        }
    }

    private void end()
    {
        isAsking = false;
        forget();
        Initialized = true;
    }

    private void forget()
    {
        Status = null;
        AvatarData.Reset();
        State = EventStatus.Initial;
        ShowRounds();
    }

    private IEnumerator showDeck(DeckID id)
    {
        var decks = Finder.FindOrThrow<Decks>();

        while (!decks.Initialized)
        {
            yield return null;
        }

        // A deck that isn't in the collection leaves AvatarData as it was.
        if (decks.All.TryGetValue(id, out var deck))
        {
            AvatarData.PlayerDeck = deck;
        }
    }
}
