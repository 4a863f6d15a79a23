using System.Collections;
using vantrel.analytics;
using vantrel.campaigns.messages;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.flow;
using vantrel.match.messages;
using vantrel.match.observing;
using vantrel.match.observing.staff;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.social;
using vantrel.social.friends;
using vantrel.util;
using vrk.core.account;
using vrk.core.ids;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.state;

/// <summary>
/// The match that the player is in, from the moment it is found until they have left it: who plays for what, the match as it is seen,
/// and how it ended. It stays with the services, since a match begins before its scenes are there.
/// </summary>
public sealed class CurrentMatch : Component, IConnectedService, ICurrentMatch
{
    /// <summary>How long a game's state may come before the game is found without anybody being told.</summary>
    private const double patience = 15;

    private MatchEnd end = new(game: null);
    private bool isEnding;

    /// <summary>The server has said what came of the match. The player may still be looking at it.</summary>
    public event Action<VantrelGameCompleted>? Completed;

    /// <summary>The player has seen the end, and goes on.</summary>
    public event Action? Left;

    /// <summary>Null if there is none, as in scenes that are opened alone.</summary>
    public static CurrentMatch? Instance => Finder.TryFind<CurrentMatch>();

    /// <summary>Null before the first match.</summary>
    public GameID? GameID { get; private set; }

    /// <summary>The match that the player watched until this one began, if they did. The server may still speak of it, which means nothing.</summary>
    public GameID? WatchedBefore { get; private set; }

    /// <summary>Whether a match is going on for the player. It ends when they have seen its end.</summary>
    public bool InMatch { get; private set; }

    /// <summary>Whether the player has yet to go on, be it only from what came of the match. Nothing may lead them past that.</summary>
    public bool IsOnBoard => InMatch || VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat;

    public GameModes Mode { get; private set; } = GameModes.None;

    /// <summary>The first state of the game. Null until it has come.</summary>
    public SerializedGameState? GameState { get; private set; }

    /// <summary>The match as the player sees it, which lags behind what has happened. Null until its state has come.</summary>
    public VantrelEntities? AnimationEntities { get; set; }

    public AccountID? SelfAccountID { get; private set; }

    /// <summary>The player themselves, or the one whose side an observer is on.</summary>
    public AccountID? Player1AccountID { get; private set; }

    public AccountID? Player2AccountID { get; private set; }

    /// <summary>Whether the player only looks on.</summary>
    public bool IsObserving => Player1AccountID != SelfAccountID;

    /// <summary>Whether a defeat costs the player something: in their rank, or in a run.</summary>
    public bool DefeatCounts => !IsObserving && Mode is GameModes.Ranked or GameModes.Expedition or GameModes.Draft or GameModes.Forge
        or GameModes.Gauntlet or GameModes.Crucible or GameModes.Event;

    /// <summary>Whether the player comes back to a game that went on without them.</summary>
    public bool Reconnecting { get; private set; }

    /// <summary>Whose turn it was when they came back.</summary>
    public AccountID? ReconnectCurrentTurnPlayerID { get; private set; }

    /// <summary>Which game of a match it is, from 1.</summary>
    public int GameNumber { get; private set; } = 1;

    public bool MultigameMatch { get; private set; }

    /// <summary>Whether the players change their decks between two games.</summary>
    public bool Sidedecking { get; private set; }

    /// <summary>
    /// What the players do between two games: <see cref="SidedeckReadyData"/>, <see cref="SidedeckTimerData"/> and
    /// <see cref="WinLossData"/>. Null outside of a match.
    /// </summary>
    public DataComposition? SidedeckData { get; private set; }

    public bool IsReplay { get; private set; }

    /// <summary>Null unless the server's own opponent plays.</summary>
    public SolitaireID? SolitaireID { get; private set; }

    /// <summary>Null unless it is played for a tournament.</summary>
    public TournamentID? TournamentID { get; private set; }

    /// <summary>Null unless it is a battle in a chapter.</summary>
    public string? ChapterBattleNodeID { get; private set; }

    /// <summary>Asks for the same match once more; null if that can't be had.</summary>
    public IRequest? RetryCommand { get; private set; }

    /// <summary>Whether the player wants it once more.</summary>
    public bool RetryOnExit { get; private set; }

    /// <summary>Whom the player wants to watch next; null for nobody.</summary>
    public AccountID? AccountToObservePostGame { get; set; }

    /// <summary>Who watches the player. The server tells it before the board is there.</summary>
    public VersionedSet<AccountID> Watchers { get; } = [];

    /// <summary>Whether staff watch.</summary>
    public bool IsAdminObserving { get; private set; }

    /// <summary>Whether the opponent is a person.</summary>
    public bool IsPVPGame { get; private set; }

    /// <summary>Whether the player's time runs: somebody waits for them, be it only the others of a cup.</summary>
    public bool HasClock => AnimationEntities?.Player1.Player?.GetAttribute(VantrelAttributes.Timers).Value is { Length: > 0 };

    /// <summary>Whether it goes on without the player, who has to be back soon: their opponent doesn't wait for long, nor do the others of a cup.</summary>
    public bool GoesOnAlone => this is { InMatch: true, IsObserving: false, ReceivedMatchEndMessage: false } && (IsPVPGame || HasClock);

    public bool IsPractice { get; private set; }

    /// <summary>What the queue was for in which the players met.</summary>
    public GameModes QueueMode { get; private set; } = GameModes.Ranked;

    /// <summary>How it is shown.</summary>
    public MatchSettings Settings { get; private set; } = new([]);

    /// <summary>Null for the usual music.</summary>
    public string? AlternateMusicTrackName { get; private set; }

    /// <summary>How the game ended. Null while it goes on.</summary>
    public GameEnded? EndMsg => end.EndMsg;

    /// <summary>What came of the game. It follows the end.</summary>
    public VantrelGameCompleted? EndNotification => end.EndNotification;

    /// <summary>What the player has won in their campaign with this match. Null until it has come.</summary>
    public MicroCampaignGameWon? AdvancedCampaignNotification => end.AdvancedCampaignNotification;

    /// <summary>Why the player no longer looks on.</summary>
    public StoppedObserving? ObservingMsg => end.ObservingMsg;

    public bool ReceivedMatchEndMessage => EndNotification is not null || EndMsg is not null;

    /// <summary>Whether the player has given up, or looks on no longer.</summary>
    public bool Resigned { get; private set; }

    /// <summary>Whether the end of the game is being shown, until the player leaves it or the next one begins.</summary>
    public bool EndAnimating => isEnding && GameState is not null && VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat;

    /// <summary>Whether the player changes their deck for the next game.</summary>
    public bool IsBetweenGames => Finder.TryFind(out Selection? selection) && selection.CurrentChoice is ISideboardChoice;

    /// <summary>Whether it has been shown how a player lost.</summary>
    public bool PlayedGameEndAnimation { get; set; }

    /// <summary>Whether the whole end has been shown.</summary>
    public bool MatchAnimationCompleted { get; private set; }

    void IConnectedService.Connect(SessionProvider session)
    {
        session.AddListener<SequenceMessage>(handleSequence);
        session.AddListener<VantrelGameCompleted>(handleCompleted);
        session.AddListener<StoppedObserving>(handleStoppedObserving);
        session.AddListener<MicroCampaignGameWon>(handleCampaignWon);
        session.AddListener<AdminObservingGame>(handleAdminObserving);
        session.AddListener<BeingObservedBy>(welcome);
        session.AddListener<StopBeingObservedBy>(dismiss);
    }

    /// <summary>Forgets the match before, and takes over what the server says of the new one.</summary>
    /// <exception cref="FormatException">The match is of a kind that this client doesn't know.</exception>
    public void MatchFound(MatchFound message)
    {
        var options = message.GameOptions;
        WatchedBefore = IsObserving ? GameID : null;
        forgetGame();
        (GameID, InMatch, end) = (message.GameID, true, new MatchEnd(message.GameID, WatchedBefore));
        GameNumber = options.ReadGameNumber(1);
        SolitaireID = options.GetValueOrDefault("SolitaireID") is { Length: > 0 } solitaire ? new SolitaireID(solitaire) : null;
        TournamentID = (options.GetValueOrDefault("tournamentDefID") ?? options.GetValueOrDefault("tournamentV2DefID")) is { Length: > 0 } tournament
            ? new TournamentID(tournament)
            : null;
        ChapterBattleNodeID = options.GetValueOrDefault("ChapterBattleNodeID");
        (RetryCommand, RetryOnExit) = (options.ReadRetryCommand(), false);
        ReconnectCurrentTurnPlayerID = options.GetValueOrDefault("CurrentTurnPlayer") is { Length: > 0 } player ? new AccountID(player) : null;
        Reconnecting = options.IsTrue("Reconnecting");
        IsReplay = options.IsTrue("IsReplay");
        Sidedecking = options.IsTrue("Sideboarding");
        SidedeckData = new DataComposition(new SidedeckReadyData(), new SidedeckTimerData(), new WinLossData());
        SidedeckData.GetOne<WinLossData>().UpdateWinners(options.ReadWinners());
        MultigameMatch = options.IsTrue("2outof3Game") || options.GetValueOrDefault("matchStructure") is "BestOfThree" or "BestOfFive" or "BestOfSeven";
        Settings = new MatchSettings(options);
        IsPVPGame = options.IsAgainstPerson();
        Mode = options.GetGameMode();
        OnboardingAnalyticsManager.SelectNode(SolitaireID, Reconnecting);
    }

    /// <summary>Takes over a state of the game: the first one begins it, and later ones say how it stands now.</summary>
    public IEnumerator GameInitialized(SerializedGameState state)
    {
        var clock = Engine.Current.Clock;

        for (var (waited, isLate) = (0.0, false); GameID != state.GameID; waited += clock.UnscaledDelta)
        {
            if (waited > patience && !isLate)
            {
                isLate = true;
                Log.Error($"Received SerializedGameState for game id {state.GameID} and waited {patience} seconds without being in that game id.");
            }

            yield return null;
        }

        if (AnimationEntities is not null)
        {
            AnimationEntities.Reinitialize(state.Entities!);
            yield break;
        }

        // The session was lost meanwhile. The next one brings the match back.
        if (!AccountProvider.Find().Initialized)
        {
            yield break;
        }

        GameState = state;
        GameNumber = state.GameOptions.ReadGameNumber(GameNumber);
        IsPractice = state.GameOptions.ReadPractice();
        QueueMode = state.GameOptions.ReadQueueMode();
        AlternateMusicTrackName = state.GameOptions.GetValueOrDefault("MusicTrack");
        IsAdminObserving = state is VantrelSerializedGameState { IsAdminObserving: true };
        SelfAccountID = AccountProvider.Find().Account.AccountID;
        (Player1AccountID, Player2AccountID) = VantrelEntities.SortPlayerIDs(state.PlayerAccounts, SelfAccountID);
        AnimationEntities = VantrelEntities.Create(Player1AccountID, Player2AccountID, state.Entities!);

        if (Finder.TryFind(out EntitiesProvider? provider))
        {
            provider.Initialize(AnimationEntities);
        }
    }

    /// <summary>A game of the match has really begun.</summary>
    public void GameStarted(GameID game, int gameNumber)
    {
        if (isCurrent(game, "start the game"))
        {
            GameNumber = gameNumber;
            isEnding = PlayedGameEndAnimation = false;
        }
    }

    /// <summary>A game of the match is over, and the next one may follow.</summary>
    public void GameEnded(GameID game)
    {
        if (game == GameID)
        {
            Reconnecting = false;
        }
    }

    /// <summary>The player has seen the end, and is free to go.</summary>
    public void MatchAnimationEnded(GameID game)
    {
        if (isCurrent(game, "end the match"))
        {
            (InMatch, Sidedecking, SidedeckData, MatchAnimationCompleted) = (false, false, null, true);

            if (Finder.TryFind(out TemporallyEnforcedCommandQueue? changes))
            {
                changes.Clear();
            }
        }
    }

    /// <summary>Gives up the match, or looks on no longer.</summary>
    public void Resign()
    {
        if (GameID is null || Resigned)
        {
            return;
        }

        Resigned = true;

        if (ReceivedMatchEndMessage || ObservingMsg is not null)
        {
            return;
        }

        SessionProvider.Find().Write(IsObserving ? new StopObserving(GameID) : MultigameMatch ? new ResignMatch(GameID) : new ResignGame(GameID, GameNumber));
    }

    /// <summary>The player wants the same match once more when they go on.</summary>
    public void RetryRequested() => RetryOnExit = true;

    /// <summary>The player has seen the end. From here they are led to where they go on.</summary>
    public void GoOn() => Left?.Invoke();

    /// <summary>The player is free for something else, whatever becomes of the match. Friends see that, unless they are to leave the player alone.</summary>
    public void Leave()
    {
        InMatch = false;

        if (Finder.TryFind(out IVantrelSocialProvider? friends) && friends.Self is { } self && !Prefs.Instance.SuppressSocialFeatures.Get().Get())
        {
            friends.SetSelfStatus(self.CurrentStatus == Presence.Away ? Presence.Away : Presence.Online);
        }
    }

    /// <summary>Leaves a match that never began, or that went on without the player.</summary>
    public void Abandon()
    {
        Resign();
        Leave();
    }

    /// <summary>From now on the end of the game is shown.</summary>
    public void StartEndingAnimation() => isEnding = true;

    /// <summary>Who has lost a game, by why they have. In a draw it is the player themselves.</summary>
    public EntityComponent? FindLoser(IReadOnlyDictionary<AccountID, string> losers) =>
        AnimationEntities is { } players ? (losers.ContainsKey(Player1AccountID!) ? players.Player1 : players.Player2).Player : null;

    /// <summary>False as long as nobody has said so, and for somebody who signs out as the match ends.</summary>
    public bool DidLocalPlayerWin() => AccountProvider.Find() is { Initialized: true, Account: var player } && EndMsg?.DidPlayerWin(player.AccountID) == true;

    private void forgetGame()
    {
        (GameState, AnimationEntities) = (null, null);
        SelfAccountID = Player1AccountID = Player2AccountID = null;
        AccountToObservePostGame = null;
        Watchers.Clear();
        IsAdminObserving = Resigned = isEnding = PlayedGameEndAnimation = MatchAnimationCompleted = false;
    }

    private bool isCurrent(GameID game, string purpose)
    {
        if (game != GameID)
        {
            Log.Warning($"Could not {purpose}, current game {GameID} does not match: {game}");
        }

        return game == GameID;
    }

    private void handleSequence(SequenceMessage message)
    {
        if (message.Msg is GameEnded ended)
        {
            end.Hear(ended);
        }
    }

    private void handleCompleted(VantrelGameCompleted message)
    {
        if (end.Hear(message))
        {
            Completed?.Invoke(message);
        }
    }

    private void handleCampaignWon(MicroCampaignGameWon message) => end.AdvancedCampaignNotification = message;

    private void handleAdminObserving() => IsAdminObserving = true;

    private void welcome(BeingObservedBy message) => Watchers.UnionWith(message.Players);

    private void dismiss(StopBeingObservedBy message) => Watchers.ExceptWith(message.Players);

    private void handleStoppedObserving(StoppedObserving message) => Resigned |= end.Hear(message);
}
