using vantrel.cards;
using vantrel.runs.crucible;
using vantrel.runs.draft;
using vantrel.runs.gauntlet;
using vrk.core.decks;
using vrk.core.serverData;

namespace vantrel.runs;

/// <summary>Knows how all runs of the player stand, whatever screen they are on.</summary>
[LoadedAtSignIn]
public sealed class GameModeProvider : Component, IAsyncData
{
    /// <summary>In the order in which they are told of the session.</summary>
    private readonly OrderedDictionary<GameModes, EventState> stateByMode =
        new(new EventState[]
        {
            new GauntletEventState(),
            new DraftEventState(),
            new ForgeEventState(),
            new CrucibleEventState(),
            new CampaignEventState(),
            new EventEventState(),
        }.Select(static state => KeyValuePair.Create(state.Mode, state)));

    private readonly ServerFeed feed;

    public GameModeProvider() => feed = new ServerFeed(ask, forget) { HearsOfChanges = true, Feature = CrucibleEventState.Feature };

    /// <summary>Whether the server has told of all runs.</summary>
    public bool Initialized => loading.All(static state => state.Initialized);

    private IEnumerable<IAsyncData> loading => stateByMode.Values.OfType<IAsyncData>();

    public static GameModeProvider Find() => Finder.FindOrThrow<GameModeProvider>();

    public void Request() => feed.Request();

    /// <returns>Null for a mode without runs.</returns>
    public EventState? GetStateForMode(GameModes mode) => stateByMode.GetValueOrDefault(mode);

    /// <summary>The mode of the run that stands as a screen wants it which was opened alone.</summary>
    public GameModes FindMode(Func<EventState, bool> fits, GameModes otherwise) => stateByMode.Values.FirstOrDefault(fits)?.Mode ?? otherwise;

    /// <summary>Whether the player plays a run with the deck.</summary>
    /// <param name="deck">The deck.</param>
    /// <param name="mode">The name of the run's mode; empty if there is none.</param>
    public bool IsEventDeck(DeckComponent deck, out string mode)
    {
        var run = stateByMode.Values.FirstOrDefault(state => state.AvatarData.PlayerDeck == deck);
        mode = run is null ? "" : $"{run.Mode}";
        return run is not null;
    }

    public void SetDeck(DeckComponent deck, GameModes mode) => stateByMode[mode].AvatarData.PlayerDeck = deck;

    /// <summary>What runs bring is known now, or has changed.</summary>
    public void ShowRounds()
    {
        foreach (var state in stateByMode.Values)
        {
            state.ShowRounds();
        }
    }

    protected override void OnStarted()
    {
        var session = SessionProvider.Find();

        foreach (var state in stateByMode.Values)
        {
            state.AddListeners(session);
        }

        feed.Connect(session);
    }

    protected override void OnDestroyed() => feed.Disconnect();

    private void ask()
    {
        foreach (var state in loading)
        {
            state.Request();
        }
    }

    private void forget()
    {
        foreach (var state in stateByMode.Values)
        {
            state.Reset();
        }
    }
}
