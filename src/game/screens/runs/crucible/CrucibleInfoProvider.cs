/*
 * Loads the heroes and chests of the crucible and holds them for the hero screen and
 * CrucibleEventState. The ServerFeed calls ask, which sends two requests; each answer goes to its
 * own take, and finish reports to the feed once both are there.
 */
using vantrel.rewards;
using vrk.core.serverData;

namespace vantrel.runs.crucible;

/// <summary>Knows who can lead a crucible, and what it brings.</summary>
[LoadedAtSignIn]
public sealed class CrucibleInfoProvider : Component, IAsyncData
{
    private readonly ServerFeed feed;
    private AvailableCrucibleHeroes? heroes;
    private CrucibleModeRewards? rewards;

    public CrucibleInfoProvider() => feed = new ServerFeed(ask, forget) { Feature = CrucibleEventState.Feature };

    /// <summary>In the server's order.</summary>
    public IReadOnlyList<HeroInfo> AllHeroes => heroes?.Heroes ?? [];

    /// <summary>The chests, by the number of wins.</summary>
    public IReadOnlyDictionary<int, ChestRewardStates[]> CrucibleModeRewards => rewards?.Rewards ?? RoundListData.NoChests;

    public bool Initialized => feed.Initialized;

    public void Request() => feed.Request();

    protected override void OnStarted()
    {
        // The listeners are added before the feed connects, so that an answer to anything asked on
        // connecting finds them.
        var session = SessionProvider.Find();
        session.AddListener<AvailableCrucibleHeroes>(take);
        session.AddListener<CrucibleModeRewards>(take);
        feed.Connect(session);
    }

    protected override void OnDestroyed() => feed.Disconnect();

    private void ask()
    {
        if (!CrucibleEventState.IsOpen)
        {
            // Nothing is asked while the feature is closed, so no answer could finish the feed
            // later. Heroes and chests then read as empty.
            feed.Finish();
            return;
        }

        var session = SessionProvider.Find();
        session.Write(new VantrelGetCrucibleHeroes());
        session.WriteSimpleMessage("CrucibleModeGetRewards");
    }

    private void take(AvailableCrucibleHeroes message)
    {
        heroes = message;
        finish();
    }

    private void take(CrucibleModeRewards message)
    {
        rewards = message;
        finish();
    }

    private void finish()
    {
        // The answers may come in either order, and the first one stops here. Both fields stay
        // until forget, so a later message alone passes.
        if (heroes is not null && rewards is not null)
        {
            feed.Finish();

            if (Finder.TryFind(out GameModeProvider? runs))
            {
                // The rounds may have been shown before the chests were known, so they are shown
                // again.
                runs.ShowRounds();
            }
        }
    }

    private void forget() => (heroes, rewards) = (null, null);
}
