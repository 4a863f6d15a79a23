/*
 * Builds the table of settings as readonly fields of one object, each a definition that joins a
 * default to the place where its value comes from. The helpers at the end, "constant", "device",
 * "account" and "server", choose the kind of definition, and the type of the default picks the
 * overload. Field initializers run first, in the order of the text; the private constructor then
 * makes the definitions that need another one, such as the namespace or a volume. Addresses of web
 * services are mostly put together from one base address while the table is being built.
 */
using vrk.core.application;
using vrk.core.device;
using vrk.core.settings;
using vrk.core.settings.config;
using vrk.core.settings.prefs;
using vrk.core.settings.serverSettings;
using vrk.core.sound;
using ServerKey = vantrel.preferences.VantrelServerSettingKey;

namespace vantrel.preferences;

// Every setting of the game, with its key and its default. Keys are stored with players and must stay as they are.
// "device" settings are stored on this device for all players, "account" settings for each account, and "server" settings by
// the game server. The configuration that ships with the game can replace the default of a "ConfigDefinition".
public sealed partial class Prefs
{
    /// <summary>
    /// One constant for two definitions: if their keys differed, a player's choice would be lost on
    /// a change to a language with the other kind of clock.
    /// </summary>
    private const string clockKey = "shouldUse24HourClock";

    // Signing in.
    public readonly ConstantSettingDefinition<bool> RememberUser = new(true);
    /// <summary>
    /// Made in the constructor, like the other fields here that have no initializer, because it
    /// needs SettingNamespace or another field.
    /// </summary>
    public readonly StringPrefDefinition RememberedUser;
    public readonly EncryptedStringPrefDefinition RememberedPassword;
    /// <summary>
    /// Passes no namespace, unlike AutoLoginSilentAuth, so SettingNamespace has no effect on it.
    /// </summary>
    public readonly BoolPrefDefinition AutoLoginGuest = device("autoLoginGuest", false);
    /// <summary>
    /// Its default is a setting too; see the constructor.
    /// </summary>
    public readonly BoolPrefDefinition HasLoggedInAsLegacyGuest;

    /// <summary>Whether somebody has played on this device as a guest and not registered since.</summary>
    public readonly BoolPrefDefinition HasGuest = device("hasGuest", false);

    public readonly BoolPrefDefinition AutoLoginSilentAuth;

    /// <summary>Its key is misspelled in the files of all players.</summary>
    public readonly BoolPrefDefinition HasLoggedInAsSSO;

    public readonly BoolPrefDefinition LastLoggedInAsNormal;
    /// <summary>
    /// Lasts for the session only and is reset on disconnect, so a dismissal doesn't carry over to
    /// the next sign-in.
    /// </summary>
    public readonly SessionSetting<bool> HasDismissedRegistrationNag = new(false, resetOnDisconnect: true);
    public readonly StringConfigDefinition AutoLoginUsername = new("autoLoginUser", "");
    public readonly StringConfigDefinition AutoLoginPassword = new("autoLoginPassword", "");

    /// <summary>The screen to which a player comes who has signed in; the home screen if empty.</summary>
    public readonly StringConfigDefinition FirstScreen = new("firstScreen", "");

    /// <summary>
    /// Starts as true, so a device with nothing stored counts as one on which nobody has signed in.
    /// Whoever handles the first sign-in has to store false.
    /// </summary>
    public readonly BoolPrefDefinition FirstEverLogin = device("firstEverLogin", true);
    public readonly BoolPrefDefinition WasLastInGame;

    // Where the services are.
    public readonly StringConfigDefinition GatewayHostname = new("GatewayHostname", "127.0.0.1");
    /// <summary>
    /// A separate key from the host name, so a configuration that moves the gateway may have to
    /// replace both.
    /// </summary>
    public readonly IntConfigDefinition GatewayPort = new("gatewayPort", 39389);
    /// <summary>
    /// Has no key, so neither the configuration nor a player can change it.
    /// </summary>
    public readonly ISettingDefinition<bool> UseSSL = constant(true);
    public readonly BoolConfigDefinition UseMainThreadSocket = new("UseMainThreadSocket", false);
    public readonly BoolConfigDefinition NetworkLogging = new("NetworkLogging", false);
    /// <summary>
    /// Here and below, webServices is read while the table is being built. Replacing "webServices"
    /// in the configuration therefore moves all the defaults made from it together, while a
    /// setting's own key replaces just that one address.
    /// </summary>
    public readonly StringConfigDefinition PlatformAuthURL = new("platformAuthURL", webServices);

    /// <summary>Proves to the server inside the game that its own player asks; empty on any other server, which has to send links.</summary>
    public readonly StringConfigDefinition OwnerKey = new("ownerKey", "");

    /// <summary>
    /// The path is joined on as it is, so the base address must not end in a slash, or the result
    /// would hold two in a row.
    /// </summary>
    public readonly StringConfigDefinition AccountDeletionURL = new("accountDeletionURL", $"{webServices}/prod/account/v2/requestaccountdelete");
    public readonly StringConfigDefinition AssetURL = new("AssetURL", webServices);
    public readonly StringConfigDefinition AssetVersionURL = new("AssetVersionURL", webServices);
    public readonly StringConfigDefinition MOTDDataEndpoint = new("motdDataEndpoint", webServices);
    /// <summary>
    /// Cuts off the first five characters, the length of "https", and puts "wss" in front, so that
    /// host, port and path stay as they were. This holds only if the base address begins with
    /// "https": with "http" the cut would take the colon as well and leave "wss//", and a text
    /// shorter than five characters would throw.
    /// </summary>
    public readonly StringConfigDefinition SocialService = new("socialService", "wss" + webServices["https".Length..]);
    public readonly StringConfigDefinition NotificationURL = new("NotificationURL", webServices + "/prod/notifications/v1/");
    public readonly StringConfigDefinition FeedbackNotificationAPIKey = new("FeedbackNotificationAPIKey", "");

    /// <summary>Where players get the game and rate it; empty if there is no such page.</summary>
    public readonly StringConfigDefinition StorePageURL = new("StorePageURL", webServices + "/store/vantrel");

    /// <summary>
    /// Can't be configured under a key of its own, yet still follows webServices, because the
    /// constant is made from that address. It ends in an open query parameter, so a value has to be
    /// appended before the link is of use.
    /// </summary>
    public readonly ISettingDefinition<string> ReferralURL = constant(webServices + "/sorvane/register/?ref=");
    public readonly ISettingDefinition<bool> AnalyticsEnabled = constant(true);
    public readonly StringConfigDefinition AnalyticsURL = new("AnalyticsURL", webServices + "/collector/v1/");
    public readonly ISettingDefinition<bool> DebugAnalytics = constant(false);
    public readonly BoolPrefDefinition HasCompletedFunnel = account("hasCompletedFunnel", false);
    public readonly IntPrefDefinition AppleGameCenterCohortGroup = device("appleGameCenterCohortGroup", -1);

    // What this build is like.
    public readonly StringConfigDefinition SettingNamespace = new("SettingNamespace", "");
    /// <summary>
    /// Holds the name of a LanguageSetOption as text, so a configuration has to spell a member's
    /// name. With nameof the default follows if the member is renamed, but names already written in
    /// configurations don't.
    /// </summary>
    public readonly StringConfigDefinition LanguageSet = new("languageSet", nameof(LanguageSetOption.Standard));
    public readonly ISettingDefinition<bool> LocaleTest = constant(false);
    public readonly EnumPrefDefinition<TextLocalization.Locale> SavedLocale;
    public readonly StringConfigDefinition ArchetypeCache = new("ArchetypeCache", "SQLCache");
    public readonly BoolConfigDefinition LoadFromAssetDatabase = new("loadFromAssetDatabase", false);
    public readonly BoolPrefDefinition HasDownloadedAllBundles;
    public readonly StringConfigDefinition InstallAttributionKey = new("installAttributionKey", "");
    public readonly StringConfigDefinition GamesServiceClientID = new("gamesServiceClientID", "");
    /// <summary>
    /// Typed as the interface like the constants around it, but the object is a config definition,
    /// so the configuration can still replace the value. The same goes for the other fields here
    /// that are declared as ISettingDefinition and made with a key.
    /// </summary>
    public readonly ISettingDefinition<bool> RequireSufficientDiskSpaceForPreload = new BoolConfigDefinition("RequireSufficientDiskSpaceForPreload", true);
    public readonly ISettingDefinition<int> WarnIfFreeDiskSpaceBufferUnderMB = new IntConfigDefinition("WarnIfFreeDiskSpaceBufferUnderMB", 100);
    public readonly ISettingDefinition<bool> DebugBundles = constant(false);
    public readonly ISettingDefinition<bool> LogBundleUsage = constant(false);
    public readonly StringPrefDefinition PreviousBranch = device("previousBranch", "");
    public readonly BoolConfigDefinition SkipOpening = new("skipOpening", false);
    public readonly BoolConfigDefinition DemoModeAvailable = new("demoModeAvailable", false);
    /// <summary>
    /// The default depends on the platform: true on mobile ones and false elsewhere. The
    /// configuration can replace it in both cases.
    /// </summary>
    public readonly BoolConfigDefinition SuppressConsole = new("suppressConsole", VRKApplication.isMobilePlatform);
    public readonly BoolConfigDefinition AllowDiagnostics = new("AllowDiagnostics", false);
    public readonly BoolConfigDefinition UseSteam = new("UseSteam", true);
    public readonly BoolConfigDefinition AllowGameCenter = new("AllowGameCenter", true);
    public readonly ISettingDefinition<bool> ForceRealExternalProducts = new BoolConfigDefinition("ForceRealExternalProducts", true);
    public readonly ISettingDefinition<bool> DebugIAP = constant(false);
    public readonly ISettingDefinition<bool> SuppressSocialFeatures = constant(false);
    public readonly ISettingDefinition<bool> IgnoreSystemMessages = constant(false);

    // Sound and picture.
    public readonly AudioCategoryVolumePrefDefinition MusicVolume = new("Music", 0.5f);
    /// <summary>
    /// Gives no volume, so the default is whatever AudioCategoryVolumePrefDefinition uses on its
    /// own; only music and cards set theirs here.
    /// </summary>
    public readonly AudioCategoryVolumePrefDefinition SFXVolume = new("SFX");
    public readonly AudioCategoryVolumePrefDefinition AmbienceVolume = new("Ambience");
    /// <summary>
    /// Starts at 0.5 on consoles and at 0.75 elsewhere. This is only the default, so a volume that
    /// a player has stored is not affected.
    /// </summary>
    public readonly AudioCategoryVolumePrefDefinition CardVolume = new("Card", VRKApplication.isConsolePlatform ? 0.5f : 0.75f);
    public readonly AudioMutedDefinition MusicMuted;
    public readonly AudioMutedDefinition SFXMuted;
    public readonly AudioMutedDefinition AmbienceMuted;
    public readonly AudioMutedDefinition CardMuted;
    public readonly BoolConfigDefinition ExposeAudioErrors = new("exposeAudioErrors", false);
    public readonly StringPrefDefinition QualityLevel = device("qualityLevel", "Auto");
    public readonly BoolConfigDefinition EnableShadows = new("EnableShadows", true);
    public readonly BoolPrefDefinition EnableScreenShake = device("enableScreenShake", true);

    // Keyboard and gamepad. For the hotkeys see HotkeyPrefs.
    public readonly BoolPrefDefinition DisableHotKeys = account("disableHotKeys", false);
    /// <summary>
    /// On consoles both this and EnableGamepadSupport start as true, so the gamepad is on and
    /// counts as decided from the beginning; elsewhere both start as false. If only one of them
    /// were changed, a new player would start with a decision that doesn't go with the support.
    /// </summary>
    public readonly BoolPrefDefinition HasDecidedGamepadSupport = device("HasDecidedGamepadSupport", VRKApplication.isConsolePlatform);
    public readonly BoolPrefDefinition EnableGamepadSupport = device("enableGamepadSupport", VRKApplication.isConsolePlatform);
    public readonly ServerSettingDefinition<bool> UseDelayedConfirmationForGamepad = server(ServerKey.UseDelayedPlayConfirmationForGamepad, false);
    public readonly ServerSettingDefinition<bool> AllowControllerVibration = server(ServerKey.AllowControllerVibration, true);
    public readonly BoolPrefDefinition ShowControllerLayoutOnLogin = account("showControllerLayoutOnLogin", true);

    // Matches.
    public readonly BoolServerSettingDefinition SmartAutoPass = server(ServerKey.SmartAutoPass, true);
    public readonly BoolServerSettingDefinition ShouldTargetingArrowSnap = server(ServerKey.ShouldTargetingArrowSnap, false);
    public readonly BoolServerSettingDefinition MuteTickle = server(ServerKey.MuteTickle, false);
    public readonly BoolServerSettingDefinition IsObservable = server(ServerKey.IsObservable, true);
    public readonly BoolPrefDefinition ForceDesktopPlaymatOnPhone = device("ForceDesktopPlaymatOnPhone", false);
    /// <summary>
    /// The type argument is written out because null alone gives the compiler nothing to infer it
    /// from.
    /// </summary>
    public readonly ISettingDefinition<string?> AlternatePlaymateScene = constant<string?>(null);
    public readonly BoolServerSettingDefinition HasConfirmedMultiMulligan = server(ServerKey.HasConfirmedMultiMulligan, false);
    public readonly IntServerSettingDefinition ChosenPVPQueue = server(ServerKey.ChosenPVPQueue, 0);
    public readonly IntServerSettingDefinition WellPlayedEmoteIndex = server(ServerKey.EmoteIndex_WellPlayed, 1);
    public readonly IntServerSettingDefinition GreetEmoteIndex = server(ServerKey.EmoteIndex_Greet, 1);
    public readonly IntServerSettingDefinition ThanksEmoteIndex = server(ServerKey.EmoteIndex_Thanks, 1);
    public readonly IntServerSettingDefinition TauntEmoteIndex = server(ServerKey.EmoteIndex_Taunt, 1);
    public readonly IntServerSettingDefinition OopsEmoteIndex = server(ServerKey.EmoteIndex_Oops, 1);
    public readonly IntServerSettingDefinition CurseEmoteIndex = server(ServerKey.EmoteIndex_Curse, 1);
    public readonly StringPrefDefinition LastPlayer1TotemStateTrigger = account("lastPlayer1TotemStateTrigger", "");
    public readonly StringPrefDefinition LastPlayer2TotemStateTrigger = account("lastPlayer2TotemStateTrigger", "");
    /// <summary>
    /// Starts as true, so an account with nothing stored is due for caching. The three ranks below
    /// start at -1, which sets an account without a stored rank apart from one whose rank is 0 or
    /// more.
    /// </summary>
    public readonly BoolPrefDefinition ShouldCacheMastersRankAtMatchStart = account("shouldCacheMastersRankAtMatchStart", true);
    public readonly IntPrefDefinition MasterDraftRankAtMatchStart = account("masterDraftRankAtMatchStart", -1);
    public readonly IntPrefDefinition MasterConstructedRankAtMatchStart = account("masterConstructedRankAtMatchStart", -1);
    public readonly IntPrefDefinition MasterExpeditionRankAtMatchStart = account("masterExpeditionRankAtMatchStart", -1);
    public readonly StringPrefDefinition IDForLastCompleteTournamentGame = account("idForLastCompleteTournamentGame", "");
    public readonly BoolServerSettingDefinition HasOptedInToXboxLiveCrossplayer = server(ServerKey.HasOptedInToXboxLiveCrossplayer, false);
    public readonly BoolServerSettingDefinition HasConfirmedXboxLiveCrossPlayOptOut = server(ServerKey.HasConfirmedXboxLiveCrossPlayOptOut, false);
    public readonly BoolServerSettingDefinition HasSeenXboxLiveCrossNetworkWarning = server(ServerKey.HasSeenXboxLiveCrossNetworkWarning, false);

    // Decks and cards.
    public readonly StringPrefDefinition PreferredDeck = account("preferredDeck", "");
    public readonly StringPrefDefinition PreferredDeckFlavor = account("preferredDeckFlavor", "Expedition");
    public readonly StringPrefDefinition DeckLastUsedTimes = account("DeckLastUsedTimes", "");
    public readonly BoolPrefDefinition EnableCategorizedExpandedDeckView = account("enableCategorizedExpandedDeckView", true);
    public readonly ISettingDefinition<bool> DefaultHidePremiums = constant(false);
    /// <summary>
    /// The key doesn't match the field's name, as with SeenCampaignCompletions and ObservedQuests.
    /// Stored values are found by the key alone, so fields may be renamed, but bringing a key into
    /// line with its field would send players back to the default.
    /// </summary>
    public readonly IntPrefDefinition LastSelectedCollectionStatusTab = account("lastProfilePercentageTab", 0);
    public readonly IntPrefDefinition LastKnownDeckQuestCompleteCount = account("lastKnownDeckQuestCompleteCount", 0);
    public readonly IntPrefDefinition LastKnownDeckQuestTotal = account("lastKnownDeckQuestTotal", 0);
    public readonly StringPrefDefinition LastKnownDeckQuestRewardID = account("lastKnownDeckQuestRewardID", "");

    // Campaigns.
    public readonly IntServerSettingDefinition SelectedCampaignNode = server(ServerKey.SelectedCampaignNode, -1);
    public readonly BoolConfigDefinition ResetCampaignAvailable = new("resetCampaignAvailable", false);
    public readonly StringPrefDefinition SeenCampaigns = account("seenCampaigns", "");
    public readonly StringPrefDefinition SeenCampaignUnlocks = account("seenCampaignUnlocks", "");
    public readonly StringPrefDefinition SeenCampaignCompletions = account("seenCompletedCampaigns", "");
    public readonly StringPrefDefinition SeenPuzzleCompletions = account("seenPuzzleCompletions", "");
    public readonly BoolServerSettingDefinition HasSeenPuzzlesCallToAction = server(ServerKey.HasSeenPuzzlesCallToAction, false);

    // What the player has seen.
    public readonly StringPrefDefinition ObservedQuests = account("questsObserved", "");
    /// <summary>
    /// Starts at the earliest time there is, so until something is stored any real time compares as
    /// later. The other settings that hold a time start in the same way and need no separate
    /// "never" value.
    /// </summary>
    public readonly ZarnTimePrefDefinition QuestsSeenUntil = account("questsSeenUntil", ZarnTime.MinValue);
    public readonly StringPrefDefinition SeenProductOwnerships = account("seenProductOwnerships", "");
    public readonly StringPrefDefinition SeenSentDecks = account("seenSentDecks", "");
    public readonly BoolServerSettingDefinition HasSeenFoundersPackStore = server(ServerKey.HasSeenFoundersPackStore, false);
    public readonly IntPrefDefinition UnlockedReferralRewards = account("unlockedReferralRewards", 0);
    public readonly BoolServerSettingDefinition IsLandingInVersusState = server(ServerKey.IsLandingInVersusState, false);
    public readonly ZarnTimePrefDefinition LastViewedPostLogin = account("LastViewedPostLogin", ZarnTime.MinValue);
    public readonly StringPrefDefinition LastViewedMessageOfTheDayID = account("LastViewedMessageOfTheDayID", "");
    public readonly IntPrefDefinition MessageOfTheDayOpeningFrequency = device("MessageOfTheDayOpeningFrequency", 24);
    /// <summary>
    /// Stored for the device, so players who share it share this time too, whereas
    /// LastViewedPostLogin is kept for each account.
    /// </summary>
    public readonly ZarnTimePrefDefinition LastViewedSplashVideo = device("LastViewedSplashVideo", ZarnTime.MinValue);
    public readonly StringPrefDefinition LastViewedClientVersion = account("LastViewedClientVersion", "");
    public readonly ZarnTimePrefDefinition LastViewedRateThisApp = device("LastViewedRateThisApp", ZarnTime.MinValue);
    /// <summary>
    /// Each system has a key of its own, so the prompt can be switched off on one and stay on for
    /// the other.
    /// </summary>
    public readonly BoolServerSettingDefinition AllowAppRatingPrompt_iOS = server(ServerKey.AllowAppRatingPrompt_iOS, true);
    public readonly BoolServerSettingDefinition AllowAppRatingPrompt_Android = server(ServerKey.AllowAppRatingPrompt_Android, true);
    public readonly IntPrefDefinition SignificantEventCount = account("significantEventCount", 0);
    public readonly StringPrefDefinition CurrentDownloadedMOTDImages = device("currentDownloadedMOTDImages", "");
    public readonly StringPrefDefinition CurrentDownloadedQuilByteImages = device("currentDownloadedQuilByteImages", "");

    // The overlay for streams.
    public readonly BoolPrefDefinition TwitchBroadcastEnabled = device("twitchBroadcastEnabled", false);
    public readonly IntPrefDefinition TwitchDeckDisplayMode = device("twitchDeckDisplayMode", 0);
    /// <summary>
    /// Has its address written out, so replacing "webServices" doesn't move it, unlike the base for
    /// redirects below.
    /// </summary>
    public readonly ISettingDefinition<string> TwitchServiceEndpoint = constant("https://127.0.0.1:8080/twitchUpdate/v1/");
    public readonly ConstantSettingDefinition<string> TwitchAuthRedirectURLBase = new(webServices);
    /// <summary>Where players stream. Nobody has said yet, so that no token goes to a stranger.</summary>
    public readonly ISettingDefinition<string> StreamingPlatformURL = constant("");
    public readonly IntPrefDefinition TwitchStreamDelay = device("twitchStreamDelay", 0);
    /// <summary>
    /// Comes from the configuration, while TwitchStreamDelay is stored on the device: two separate
    /// values that don't replace each other.
    /// </summary>
    public readonly FloatConfigDefinition TwitchBroadcastDelay = new("twitchBroadcastDelay", 0.75f);

    /// <summary>
    /// Two readings of one stored choice, with the same key and opposite defaults.
    /// ShouldUse24HourClock picks one by the short time pattern of the language: "HH:mm" contains a
    /// capital H and gives the default true, "h:mm tt" doesn't and gives false. Once the player has
    /// chosen, both return the stored value, and the language no longer matters.
    /// </summary>
    private readonly BoolPrefDefinition clockOfShortLanguages = account(clockKey, false);
    private readonly BoolPrefDefinition clockOfLongLanguages = account(clockKey, true);

    /// <summary>
    /// Makes what field initializers can't, since an initializer may not refer to another instance
    /// field. By now all initializers have run, so SettingNamespace and the volumes can be used. A
    /// readonly field that is declared without an initializer and forgotten here would stay null.
    /// </summary>
    private Prefs()
    {
        // Fetched once, so that all the definitions below that take a namespace get the same one.
        var settingNamespace = SettingNamespace.Get();
        RememberedUser = device("rememberedUser", "", settingNamespace);
        // The secret is read while the table is being built, so InstallationSecret has to work by
        // then. No helper covers encrypted texts, hence the direct call, in which the secret comes
        // before the default.
        RememberedPassword = EncryptedStringPrefDefinition.SystemPref("rememberedPass", InstallationSecret.Read(), "", settingNamespace);
        // The parameter is a bool, so the config definition is converted here, once, and
        // "forceLegacyGuest" supplies only the default. A value already stored on the device goes
        // before it.
        HasLoggedInAsLegacyGuest = device("hasLoggedInAsLegacyGuest", new BoolConfigDefinition("forceLegacyGuest", false), settingNamespace);
        AutoLoginSilentAuth = device("autoLoginSilentAuth", false, settingNamespace);
        HasLoggedInAsSSO = device("sasLoggedInAsSSO", false, settingNamespace);
        LastLoggedInAsNormal = device("lastLoggedInAsNormal", false, settingNamespace);
        WasLastInGame = device("WasLastInGame", false, settingNamespace);
        // The initial locale is worked out now and serves as the default for as long as this table
        // lives; a locale saved earlier takes its place. No overload of "device" takes an enum, so
        // SystemPref is called directly.
        SavedLocale = EnumPrefDefinition<TextLocalization.Locale>.SystemPref("SavedLocale", GetInitialLocale(), settingNamespace);
        // Each of these four takes the volume of its own category, so the pairs must match, or
        // muting one kind of sound would act on another.
        MusicMuted = new AudioMutedDefinition(MusicVolume);
        SFXMuted = new AudioMutedDefinition(SFXVolume);
        AmbienceMuted = new AudioMutedDefinition(AmbienceVolume);
        CardMuted = new AudioMutedDefinition(CardVolume);
        HasDownloadedAllBundles = device("hasDownloadedAllBundles", false, settingNamespace);
    }

    /// <summary>Until players choose, the clock is that of their language, which changes only while nobody is signed in.</summary>
    public BoolPrefDefinition ShouldUse24HourClock =>
        TextLocalization.CurrentCultureInfo.DateTimeFormat.ShortTimePattern.Contains('H') ? clockOfLongLanguages : clockOfShortLanguages;

    /// <summary>Where all web services are that have no address of their own. The local server has them in one place.</summary>
    private static string webServices => new StringConfigDefinition("webServices", "https://127.0.0.1:39390");

    /// <summary>
    /// Lets a fixed value be read like any other setting. Where the field is typed as
    /// ISettingDefinition, the constant can be exchanged for a configurable definition without a
    /// change to the code that reads it.
    /// </summary>
    private static ConstantSettingDefinition<T> constant<T>(T value) => new(value);

    /// <summary>
    /// The default decides which overload is meant: false makes a switch, 0 a whole number and "0"
    /// a text. Without a namespace, null is passed on.
    /// </summary>
    private static BoolPrefDefinition device(string key, bool defaultValue, ISetting<string>? settingNamespace = null) =>
        BoolPrefDefinition.SystemPref(key, defaultValue, settingNamespace);

    /// <summary>
    /// Takes no namespace, nor does the overload for times, so a setting of these types that is to
    /// depend on it needs the parameter added first.
    /// </summary>
    private static IntPrefDefinition device(string key, int defaultValue) => IntPrefDefinition.SystemPref(key, defaultValue);

    private static StringPrefDefinition device(string key, string defaultValue, ISetting<string>? settingNamespace = null) =>
        StringPrefDefinition.SystemPref(key, defaultValue, settingNamespace);

    private static ZarnTimePrefDefinition device(string key, ZarnTime defaultValue) => ZarnTimePrefDefinition.SystemPref(key, defaultValue);

    /// <summary>
    /// Calls UserPref where "device" calls SystemPref. Changing a setting from one helper to the
    /// other makes it look in another place, so what players have stored is no longer found and
    /// they start from the default again.
    /// </summary>
    private static BoolPrefDefinition account(string key, bool defaultValue) => BoolPrefDefinition.UserPref(key, defaultValue);

    private static IntPrefDefinition account(string key, int defaultValue) => IntPrefDefinition.UserPref(key, defaultValue);

    private static StringPrefDefinition account(string key, string defaultValue) => StringPrefDefinition.UserPref(key, defaultValue);

    private static ZarnTimePrefDefinition account(string key, ZarnTime defaultValue) => ZarnTimePrefDefinition.UserPref(key, defaultValue);

    /// <summary>
    /// The setting is identified by the number of its enum member, not by the name. Members can be
    /// renamed, but their numbers have to stay: a shifted number would read the value that was
    /// stored for another setting.
    /// </summary>
    private static BoolServerSettingDefinition server(ServerKey key, bool defaultValue) => new((int)key, defaultValue);

    private static IntServerSettingDefinition server(ServerKey key, int defaultValue) => new((int)key, defaultValue);
}
