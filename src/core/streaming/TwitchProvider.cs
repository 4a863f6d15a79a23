/*
 * Watches the versions of the playmat items, the hand items and the deck, and transmits a full
 * snapshot when one of them changes while the player broadcasts. OnFrame leads to follow, which
 * starts broadcast; that waits, takes the snapshot with look and hands it to the command from the
 * config. Once broadcasting stops, or the application quits during it, sendEnd transmits a
 * snapshot without items. SetConfig must come first: until then OnFrame does nothing, quitting
 * yields a Noop, and whatever reads Config throws.
 */
using System.Collections;
using System.Globalization;
using vrk.core.application;
using vrk.core.decks.tracker;

namespace vrk.core.streaming;

/// <summary>Tells the service behind a stream's overlay what viewers see, whenever that changes while the player streams.</summary>
public sealed class TwitchProvider : Component, IBlockingApplicationQuitHandler
{
    private const string authorisation =
        "{0}/oauth2/authorize?client_id={1}&redirect_uri={2}/account/v1/twitchLink&response_type=code&scope=openid%20viewing_activity_read&state={3}";

    /// <summary>How long a change may wait, in seconds.</summary>
    private const double patience = 10;

    private readonly DeepVersionedSet<ITwitchDataCollector> playmatReporters = [];
    private readonly DeepVersionedList<ITwitchDataCollector> handReporters = [];
    private ITwitchProviderConfig? config;
    private DeckTrackerProvider? deckTrackerProvider;
    private (ulong Playmat, ulong Hand, ulong Deck) cachedVersions;
    /// <summary>
    /// When the pending broadcast was queued; null while none is pending.
    /// </summary>
    private double? broadcastQueued;
    /// <summary>
    /// Set when a broadcast is queued, so that OnFrame sends an end only if viewers may have been
    /// shown something.
    /// </summary>
    private bool wasPreviouslyBroadcasting;
    private int messageCount;
    /// <summary>
    /// The server time at which the current message was begun, before any wait; look puts it into
    /// the snapshot.
    /// </summary>
    private long dirtyTime;

    public string? TwitchID => Config.TwitchID;

    public string? TwitchUsername => Config.TwitchUsername;

    public bool SyncedWithTwitch => Config.SyncedWithTwitch;

    public bool CurrentlyBroadcasting => Config.CurrentlyBroadcasting;

    public bool BroadcastingEnabled
    {
        get => Config.BroadcastingEnabled;
        set => Config.BroadcastingEnabled = value;
    }

    public int ClientStreamDelay
    {
        get => Config.ClientStreamDelay;
        set => Config.ClientStreamDelay = value;
    }

    public DeckDisplayMode DeckDisplayMode
    {
        // Without a deck tracker the mode reads as Disabled, whatever the config holds, while
        // setting it still reaches the config.
        get => deckTrackerProvider.Exists() ? Config.DeckDisplayMode : DeckDisplayMode.Disabled;
        set => Config.DeckDisplayMode = value;
    }

    private ITwitchProviderConfig Config => config ?? throw new InvalidOperationException("Nobody has said what is streamed.");

    /// <summary>
    /// Tuples compare part by part, so a change in any of the three counts. A missing deck tracker
    /// counts as version 0.
    /// </summary>
    private (ulong Playmat, ulong Hand, ulong Deck) versions =>
        (playmatReporters.Version, handReporters.Version, deckTrackerProvider.Exists() ? deckTrackerProvider.Version : 0);

    /// <summary>Opens the page on which a player lets the account service know who they are on the platform.</summary>
    /// <param name="platform">The address of the platform.</param>
    /// <param name="client">As what it knows the game.</param>
    /// <param name="accountService">Where it sends them back.</param>
    /// <param name="token">Proves there who they are.</param>
    public static void DefaultLinkWithTwitchMethod(string platform, string client, string accountService, string token) =>
        VRKApplication.OpenURL(string.Format(CultureInfo.InvariantCulture, authorisation, platform, client, accountService, token));

    public void SetConfig(ITwitchProviderConfig newConfig) => config = newConfig;

    public void SetDeckTrackerProvider(DeckTrackerProvider provider) => deckTrackerProvider = provider;

    public void SetDeckDisplayModeOverride(DeckDisplayMode? mode) => Config.SetDeckDisplayModeOverride(mode);

    public void LinkWithTwitch() => Config.LinkWithTwitch();

    public bool IsFeatureAvailable(string feature) => Config.IsFeatureAvailable(feature);

    public void RegisterPlaymatItem(ITwitchDataCollector item) => playmatReporters.Add(item);

    public void UnregisterPlaymatItem(ITwitchDataCollector item) => playmatReporters.Remove(item);

    public void RegisterHandItem(ITwitchDataCollector item)
    {
        handReporters.Add(item);
        // The order is renewed only when an item is added; one whose rank changes later stays
        // where it is until then.
        handReporters.Sort();
    }

    public void UnregisterHandItem(ITwitchDataCollector item) => handReporters.Remove(item);

    /// <summary>Viewers must not go on seeing a match that is over.</summary>
    public Command HandleBlockingApplicationQuit()
    {
        if (config is not { CurrentlyBroadcasting: true })
        {
            return new Noop();
        }

        // A broadcast that is still waiting could otherwise show the match again after the end was
        // sent.
        StopTasks();
        return sendEnd(isBlocking: true).AsCommand();
    }

    protected override void OnFrame()
    {
        if (config is null)
        {
            return;
        }

        if (config.CurrentlyBroadcasting)
        {
            follow();
        }
        else if (wasPreviouslyBroadcasting)
        {
            wasPreviouslyBroadcasting = false;
            StopTasks();
            StartTask(sendEnd(isBlocking: false));
        }
    }

    private void follow()
    {
        if (deckTrackerProvider.Exists())
        {
            deckTrackerProvider.DisplayMode = Config.DeckDisplayMode;
        }

        if (broadcastQueued is { } since)
        {
            // A broadcast queued at 100 is given up once the time passes 110. Its change then
            // counts as seen, so nothing more is sent until a version changes again.
            if (Time.Now > since + patience)
            {
                StopTasks();
                updateVersions();
            }
        }
        else if (versions != cachedVersions)
        {
            if (SessionProvider.Find().Initialized)
            {
                broadcastQueued = Time.Now;
                wasPreviouslyBroadcasting = true;
                StartTask(broadcast());
            }
            else
            {
                // Changes made before the session is initialized are marked as seen, not saved up
                // for later.
                updateVersions();
            }
        }
    }

    private void updateVersions() => (cachedVersions, broadcastQueued) = (versions, null);

    private IEnumerator broadcast()
    {
        dirtyTime = SessionProvider.Find().ServerTimeNow.Timestamp;
        // Changes made during this wait go out in the same message, since look runs only
        // afterwards.
        yield return new Wait(Config.DelayAfterDirty);
        CommandUtil.Execute(Config.GetTransmissionCommand(look()));
        // Marks what was just sent as seen and lets follow queue the next broadcast.
        updateVersions();
        messageCount++;
    }

    private IEnumerator sendEnd(bool isBlocking)
    {
        dirtyTime = SessionProvider.Find().ServerTimeNow.Timestamp;

        if (deckTrackerProvider.Exists())
        {
            deckTrackerProvider.Clear();
        }

        var last = look();
        (last.PlaymatItems, last.HandItems) = ([], []);
        var transmission = Config.GetTransmissionCommand(last);

        if (isBlocking)
        {
            // Yielded, so that the command given to the quit handler lasts until the transmission
            // is done.
            yield return transmission;
        }
        else
        {
            CommandUtil.Execute(transmission);
        }

        // Clearing the deck may have raised its version; without this, that could count as a new
        // change when broadcasting resumes.
        updateVersions();
    }

    private TwitchData look() => new()
    {
        MessageNumber = messageCount,
        TwitchId = Config.TwitchID,
        Delay = Config.ClientStreamDelay,
        Timestamp = dirtyTime,
        AdditionalData = Config.AdditionalHeaderData,
        PlaymatItems = [.. playmatReporters.Select(static item => item.GetData())],
        HandItems = [.. handReporters.Select(static item => item.GetData())],
        Deck = deckTrackerProvider.Exists() && DeckDisplayMode != DeckDisplayMode.Disabled
            ? deckTrackerProvider.GetDeckForTwitch(DeckDisplayMode, Config.PileNameConversions, Config.GetDisplayModeForPile)
            : null,
    };
}
