/*
 * Answers what the Twitch code asks of the game: who the player is there, how piles are shown and
 * which features are open. Identity comes from attributes of the platform token, settings from
 * Prefs, and openness from the FeatureSwitchboard. An override of the display mode lives only in
 * this object and goes before both the piles' own modes and the player's preference.
 */
using System.Globalization;
using System.Text;
using vantrel.decks.model;
using vantrel.preferences;
using vrk.core.streaming;
using vrk.core.decks.tracker;
using vrk.core.switchboard;
using vrk.engine.content;
using vrk.platform;

namespace vantrel.streaming;

/// <summary>What this game says to those who watch its players stream: nothing as yet, since that is switched off for everybody.</summary>
public sealed class VantrelTwitchProviderConfig : ITwitchProviderConfig
{
    public const string P1VoidPileName = "voidP1";
    public const string P2VoidPileName = "voidP2";

    private const string GLOBALFEATURE = "twitchextensionglobalfeature";
    private const string FEATUREFORMAT = "twitchextension{0}feature";

    private DeckDisplayMode? displayModeOverride;

    /// <summary>
    /// Once found, the value is kept for the life of this object. Null is not kept, so each read
    /// looks again until the attribute is there.
    /// </summary>
    public string? TwitchID => field ??= attribute("twitchId");

    public string? TwitchUsername => field ??= attribute("twitchUsername");

    public bool SyncedWithTwitch => TwitchID is not null;

    /// <summary>Never: what the player says is only kept.</summary>
    public bool BroadcastingEnabled
    {
        get => false;
        set => Prefs.Instance.TwitchBroadcastEnabled.Set(value);
    }

    public bool CurrentlyBroadcasting => false;

    public int ClientStreamDelay
    {
        get => Prefs.Instance.TwitchStreamDelay;
        set => Prefs.Instance.TwitchStreamDelay.Set(value);
    }

    public DeckDisplayMode DeckDisplayMode
    {
        // The setter writes only the preference, so while an override is set, reading gives the
        // override and not what was just written.
        get => displayModeOverride ?? (DeckDisplayMode)(int)Prefs.Instance.TwitchDeckDisplayMode;
        set => Prefs.Instance.TwitchDeckDisplayMode.Set((int)value);
    }

    public float DelayAfterDirty => Prefs.Instance.TwitchBroadcastDelay;

    public IReadOnlyDictionary<string, string> AdditionalHeaderData { get; } = new Dictionary<string, string> { ["gameName"] = "Sorvane" };

    public string TwitchServiceEndpoint => Prefs.Instance.TwitchServiceEndpoint.Get().Get();

    public bool DebugEnabled => false;

    /// <summary>
    /// Fallback leaves the mode to DeckDisplayMode; FullLive holds whatever the player prefers,
    /// unless there is an override.
    /// </summary>
    public IReadOnlyDictionary<string, TwitchPileDefinition> PileNameConversions { get; } = new Dictionary<string, TwitchPileDefinition>
    {
        [DeckConstants.GENERAL_PILE] = new("main", DeckDisplayMode.Fallback),
        [DeckConstants.MARKET_PILE] = new("market", DeckDisplayMode.FullLive),
        ["SideboardPile"] = new("draftCollection", DeckDisplayMode.Fallback),
        [P1VoidPileName] = new(P1VoidPileName, DeckDisplayMode.FullLive),
        [P2VoidPileName] = new(P2VoidPileName, DeckDisplayMode.FullLive),
    };

    public bool IsTwitchAvailable => isOpen(GLOBALFEATURE);

    private string b64AccountToken => field ??= Convert.ToBase64String(Encoding.UTF8.GetBytes(PlatformProvider.TokenString));

    public void SetDeckDisplayModeOverride(DeckDisplayMode? mode) => displayModeOverride = mode;

    public Command GetTransmissionCommand(object snapshot) => new TwitchDefaultTransmitter(TwitchServiceEndpoint, snapshot, TwitchID, b64AccountToken);

    public void LinkWithTwitch() => CommandUtil.Execute(new LinkWithTwitchCommand(b64AccountToken));

    /// <summary>
    /// Both switches must be open. For "deck" the second is "twitchextensiondeckfeature".
    /// </summary>
    public bool IsFeatureAvailable(string feature) => IsTwitchAvailable && isOpen(string.Format(CultureInfo.InvariantCulture, FEATUREFORMAT, feature));

    /// <summary>
    /// The market pile gives FullLive without an override. A pile missing from the table, like one
    /// marked Fallback, gives the player's preference.
    /// </summary>
    public DeckDisplayMode GetDisplayModeForPile(string pile) =>
        displayModeOverride
        ?? (PileNameConversions.TryGetValue(pile, out var definition) && definition.DisplayMode != DeckDisplayMode.Fallback
            ? definition.DisplayMode
            : DeckDisplayMode);

    /// <summary>
    /// A missing token, a missing attribute and an empty value all come out as null, because the
    /// pattern asks for at least one character. SyncedWithTwitch relies on this.
    /// </summary>
    private static string? attribute(string name) =>
        Convert.ToString(PlatformProvider.Token?.Attributes?.ClientAttributes?.GetValueOrDefault(name), CultureInfo.InvariantCulture) is { Length: > 0 } value
            ? value
            : null;

    /// <summary>
    /// Throws if no FeatureSwitchboard can be found, and so do IsTwitchAvailable and
    /// IsFeatureAvailable, which go through here.
    /// </summary>
    private static bool isOpen(string feature) => Finder.FindOrThrow<FeatureSwitchboard>().GetStatus(FeatureSwitchboard.NameOf(feature));
}
