/*
 * Loads and saves the lists of what a player has already seen, together with the data of other
 * features that are registered here. Request starts initialize, which waits for the account, takes
 * over older local data if need be, and then asks the server if the feature is switched on.
 * Initialized becomes true at the end of that, even after an error, and opens the way for Save. A
 * disconnect sets it back, so that the next Request loads again.
 */
using System.Collections;
using vantrel.campaigns;
using vantrel.collection;
using vantrel.decks.model;
using vantrel.decks.select;
using vantrel.tutorial;
using vrk.core.account;
using vrk.core.application;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.serverData;
using vrk.core.settings.cloudPrefs;
using vrk.core.switchboard;

namespace vantrel.preferences;

/// <summary>
/// What the game keeps with the player's account, so that nothing is new again on another device. What belongs to a feature that
/// is missing stays as the server has it.
/// </summary>
[LoadedAtSignIn]
public sealed class VtrCloudPrefsProvider : CloudPrefsProvider, IAsyncData, IBlockingApplicationQuitHandler
{
    private const string FeatureName = "cloudprefsfeature";
    private const int maxAttempts = 5;

    /// <summary>
    /// Null until the first Request. An ended task stays here, so Request looks at IsEnded too.
    /// </summary>
    private StepTask? loading;

    /// <summary>Whether the lists are as good as they get. The game goes on without them if the server cannot be asked.</summary>
    public bool Initialized { get; private set; }

    public ListCloudData<CampaignID> SeenCampaigns { get; } = new("SeenCampaigns");

    public ListCloudData<CampaignID> SeenCampaignCompletions { get; } = new("SeenCampaignCompletions");

    public ListCloudData<CampaignID> SeenPuzzleCompletions { get; } = new("SeenPuzzleCompletions");

    public ListCloudData<int> SeenMOTDTiles { get; } = new("SeenMOTDTiles");

    public ListCloudData<int> SeenQuilByteTiles { get; } = new("SeenQuilByteTiles");

    public ListCloudData<SerializableWidgetPosition> StoredWidgetPositions { get; } = new("StoredWidgetPositions");

    public ListCloudData<ArchetypeID> SeenFeaturedProducts { get; } = new("SeenFeaturedProducts");

    public ListCloudData<ArchetypeID> SeenChapterBattles { get; } = new("SeenChapterBattles");

    public void Request()
    {
        // True if nothing was started yet or the last task has ended. Calls during a running load,
        // or after it until the next disconnect, do nothing.
        if (!Initialized && loading is not { IsEnded: false })
        {
            loading = StartTask(initialize());
        }
    }

    /// <summary>Sends what has changed, if the server keeps it for this player.</summary>
    public IEnumerator Save()
    {
        // Initialized alone doesn't tell that the load worked, so CloudPrefsReceived is asked as
        // well. If one condition fails, the routine ends without a step and quitting has nothing
        // to wait for.
        if (Initialized && CloudPrefsReceived && Finder.TryFind(out FeatureSwitchboard? switchboard) && switchboard.GetStatus(FeatureName))
        {
            yield return SetCloudPrefs(static error => Log.Error($"Failed to save cloud prefs: {error.Exception?.Message}"));
        }
    }

    public Command HandleBlockingApplicationQuit() => Save().AsCommand();

    protected override void start()
    {
        registerAll();
        SessionProvider.Find().AddListener<SessionProvider.Disconnected>(forget);
    }

    private static void takeOver(ListCloudData<CampaignID> list, string ids)
    {
        // The old text replaces the list, so taking it over a second time doubles nothing.
        list.Clear();

        // Empty pieces are dropped: "A||B" gives A and B, and an empty text leaves the list empty.
        // A piece that is no Guid costs only itself; the rest is still read.
        foreach (var id in ids.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Guid.TryParse(id, out var known))
            {
                list.Add(new CampaignID(known));
            }
            else
            {
                Log.Warning($"{list.CloudDataName}: \"{id}\" names no campaign and is left out.");
            }
        }
    }

    private IEnumerator initialize()
    {
        // Whatever goes wrong, the player must not wait for it at the sign-in.
        try
        {
            var account = Finder.FindOrThrow<AccountProvider>();

            while (!account.Initialized)
            {
                yield return null;
            }

            // No storage version on the account means that the older data is still to be taken
            // over. This comes before the switchboard is asked, so it happens with the feature off
            // too.
            if (account.Account.GetAttribute(CoreAttributes.ClientStorageVersion).Value is null)
            {
                yield return takeOverLegacyData();
            }

            var switchboard = Finder.FindOrThrow<FeatureSwitchboard>();

            while (!switchboard.Initialized)
            {
                yield return null;
            }

            if (switchboard.GetStatus(FeatureName))
            {
                // A failure is only logged here, after which the routine goes on to its end.
                yield return GetCloudPrefs(static error => Log.Error($"failed to load cloud prefs: {error.Exception?.Message}"), maxAttempts);
            }
        }
        finally
        {
            // Reached with the feature off and also when FindOrThrow throws; the exception itself
            // is not caught here.
            Initialized = true;
        }
    }

    /// <summary>In the order that the stored text has.</summary>
    private void registerAll()
    {
        register<CloudPrefsDeckOrder>();
        register<CloudPrefsPreferredDecksByFlavor>();
        register<ICollectionViewState>();
        register<LocalDeckListViewState>();
        RegisterCloudData(SeenCampaigns);
        RegisterCloudData(SeenCampaignCompletions);
        RegisterCloudData(SeenPuzzleCompletions);
        RegisterCloudData(SeenMOTDTiles);
        RegisterCloudData(SeenQuilByteTiles);
        RegisterCloudData(StoredWidgetPositions);
        RegisterCloudData(SeenFeaturedProducts);
        RegisterCloudData(SeenChapterBattles);
        register<OnboardingProvider>();
    }

    private void register<T>()
        where T : class, ICloudPrefData
    {
        // A feature that can't be found is passed over, and the order of the others stays the
        // same.
        if (Finder.TryFind(out T? data))
        {
            RegisterCloudData(data);
        }
    }

    /// <summary>The next to sign in may be somebody else.</summary>
    private void forget()
    {
        // Stopped before the flag is cleared, or a load for the old session could still set it to
        // true.
        loading?.Stop();
        Initialized = false;
    }

    private IEnumerator takeOverLegacyData()
    {
        if (Finder.TryFind(out ICollectionViewState? collection))
        {
            yield return collection.InitializeFromLegacyData();
        }

        if (Finder.TryFind(out LocalDeckListViewState? deckList))
        {
            yield return deckList.InitializeFromLegacyData();
        }

        // Of the lists declared here, these three have an older form in Prefs: ids in one text,
        // parted by '|'.
        takeOver(SeenCampaigns, Prefs.Instance.SeenCampaigns);
        takeOver(SeenCampaignCompletions, Prefs.Instance.SeenCampaignCompletions);
        takeOver(SeenPuzzleCompletions, Prefs.Instance.SeenPuzzleCompletions);
    }
}
