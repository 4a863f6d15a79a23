using vantrel.campaigns;
using vantrel.campaigns.messages;
using vantrel.data;
using vantrel.match;
using vantrel.tutorial.messages;
using vrk.core.serverData;
using vrk.core.settings.cloudPrefs;

namespace vantrel.tutorial;

/// <summary>
/// Knows what is said to players who see a screen for the first time, and what they have heard already. The latter is kept with their
/// account.
/// </summary>
[LoadedAtSignIn]
public sealed class OnboardingProvider : ServerData<ListOnboardingScripts>, ICloudPrefData
{
    private readonly Dictionary<string, OnboardingEntry> entries = [];

    /// <summary>What they change may bring others, or remove some.</summary>
    private readonly List<OnboardingEvents> events = [];

    /// <summary>By the identifier of what was said. It may be of something that isn't said any more.</summary>
    private Dictionary<string, bool> finished = [];

    /// <summary>The corner from which somebody speaks.</summary>
    public enum SpeakerPosition
    {
        None = 0,
        TopLeft = 1,
        TopRight = 2,
        BottomLeft = 3,
        BottomRight = 4,
    }

    /// <summary>How the player goes on.</summary>
    public enum DismissMethod
    {
        Click = 0,
        OKButton = 1,
        Timed = 2,
        Custom = 3,
    }

    public bool CloudDataIsDirty { get; set; }

    public string CloudDataName => "Onboarding";

    /// <summary>Whether the running match was begun on the map of the campaign that introduces players.</summary>
    public bool IsCurrentlyInOnboardingCampaignGame =>
        Finder.TryFind(out ICurrentMatch? match) && match is { InMatch: true, RetryCommand: MicroCampaignPlayGame game }
        && game.CampaignID == AdvancedCampaignProvider.OnboardingCampaignID;

    /// <summary>Whether there is something to be said that the player hasn't heard.</summary>
    public bool ShouldShowTutorial(string id) => entries.ContainsKey(id) && !finished.GetValueOrDefault(id);

    /// <summary>Null if there is nothing to be said.</summary>
    public DataComposition? GetDataForTutorial(string id)
    {
        if (!Initialized)
        {
            Log.Error($"OnboardingProvider not initialized but attempted to get tutorial data for {id}!");
            return null;
        }

        if (!entries.TryGetValue(id, out var entry))
        {
            Log.Error($"No tutorial data for tutorial {id}!");
            return null;
        }

        var data = new DataComposition(new OnboardingComponent(entry));

        if (entry.Speaker is { Length: > 0 } speaker)
        {
            data.Add(new BasicImage(speaker));
        }

        return data;
    }

    public void MarkTutorialFinished(string id)
    {
        Log.Info($"Marking {id} finished.");
        finished[id] = true;
        CloudDataIsDirty = true;
    }

    public void RegisterOnboardingEvent(OnboardingEvents follower) => events.Add(follower);

    public void UnregisterOnboardingEvent(OnboardingEvents follower) => events.Remove(follower);

    /// <summary>Somebody begins to speak.</summary>
    public void FireEventsForShowTutorial(string id) => Array.ForEach(events.ToArray(), one => one.ShowTutorial(id));

    /// <summary>They have said it.</summary>
    public void FireEventsForTutorialCompleted(string id) => Array.ForEach(events.ToArray(), one => one.TutorialCompleted(id));

    public string SerializeCloudData() => JSON.ToJSON(finished);

    public void DeserializeCloudData(string text)
    {
        try
        {
            finished = JSON.Deserialize<Dictionary<string, bool>>(text) ?? [];
        }
        catch (VrkModelAnalysisException failure)
        {
            // Hearing something twice is better than not getting into the game.
            finished = [];
            Log.Warning($"What the player has heard of is forgotten: {failure.Message}");
        }
    }

    /// <summary>The server keeps nothing for this player. Another one may have played before them.</summary>
    public void InitializeCloudDataFromLegacyData() => finished.Clear();

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<DeleteOnboardingScripts>(remove);
        session.AddListener<AddOnboardingScripts>(add);
        session.AddListener<UpdateOnboardingScripts>(update);
    }

    protected override void ask() => session.WriteSimpleMessage("GetAllOnboardingScripts");

    protected override void take(ListOnboardingScripts answer)
    {
        entries.Clear();
        put(answer.OnboardingScripts);
    }

    protected override void forget() => entries.Clear();

    private void remove(DeleteOnboardingScripts message) => Array.ForEach(message.OnboardingEntries, id => entries.Remove(id));

    private void add(AddOnboardingScripts message) => put(message.OnboardingEntries);

    private void update(UpdateOnboardingScripts message) => put(message.OnboardingEntries);

    private void put(OnboardingEntry[] news) => Array.ForEach(news, entry => entries[entry.OnboardingId] = entry);
}
