using System.Collections;
using vantrel.campaigns;
using vantrel.collection;
using vantrel.decks.model;
using vantrel.decks.select;
using vantrel.tutorial;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.serverData;
using vrk.core.services;
using vrk.core.settings.cloudPrefs;
using vrk.core.switchboard;

namespace vantrel.preferences;

/// <summary>What the game keeps with the player's account, so that nothing is new again on another device.</summary>
public sealed class VtrCloudPrefsProvider : CloudPrefsProvider, IAsyncData
{
    private const string FeatureName = "cloudprefsfeature";
    private const int maxAttempts = 5;

    private bool isRequested;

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
        if (!isRequested)
        {
            isRequested = true;
            StartTask(initialize());
        }
    }

    private static void takeOver(ListCloudData<CampaignID> list, string ids)
    {
        list.Clear();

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
            registerAll();
            var account = Finder.FindOrThrow<AccountProvider>();

            while (!account.Initialized)
            {
                yield return null;
            }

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
                yield return GetCloudPrefs(static error => Log.Error($"failed to load cloud prefs: {error.Exception?.Message}"), maxAttempts);
            }
        }
        finally
        {
            Initialized = true;
        }
    }

    /// <summary>In the order that the stored text has.</summary>
    private void registerAll()
    {
        register<CloudPrefsDeckOrder>();
        register<CloudPrefsPreferredDecksByFlavor>();
        register<LocalCollectionViewProvider>();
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
        if (Finder.TryFind(out T? data))
        {
            RegisterCloudData(data);
        }
        else
        {
            Log.Warning($"The scene has no {typeof(T).Name}. What it would remember stays as the server has it.", this);
        }
    }

    private IEnumerator takeOverLegacyData()
    {
        if (Finder.TryFind(out LocalCollectionViewProvider? collection))
        {
            yield return collection.InitializeFromLegacyData();
        }

        if (Finder.TryFind(out LocalDeckListViewState? deckList))
        {
            yield return deckList.InitializeFromLegacyData();
        }

        takeOver(SeenCampaigns, Prefs.Instance.SeenCampaigns);
        takeOver(SeenCampaignCompletions, Prefs.Instance.SeenCampaignCompletions);
        takeOver(SeenPuzzleCompletions, Prefs.Instance.SeenPuzzleCompletions);
    }
}
