/*
 * Pairs the toggles that exist with their settings in one list, which OnStarted fills and the
 * other steps walk through. Showing the options loads the settings into the toggles, and the
 * toggles alone then hold the player's unsaved choices. Each frame lets them follow settings that
 * change elsewhere and decides which gamepad options are visible. Save reports the differences,
 * writes the values and deactivates the object.
 */
using vantrel.analytics;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.application;
using vrk.core.match.messages;
using vrk.core.settings;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>
/// The options for playing. Nothing changes until <see cref="Save"/>. Each toggle can be missing; those for gamepads show only
/// while one is there.
/// </summary>
public sealed class GameplayPreferences : Component
{
    private readonly List<GameplayPref> gameplayPrefs = [];

    [Authored]
    private Toggle? smartAutopassToggle;

    [Authored]
    private Toggle? shouldTargetArrowSnapToggle;

    [Authored]
    private Toggle? disableHotkeyToggle;

    [Authored]
    private Toggle? enableGamepadSupport;

    [Authored]
    private Toggle? holdToConfirmPlay;

    [Authored]
    private Toggle? allowVibration;

    [Authored]
    private Toggle? totemInteractionToggle;

    [Authored]
    private Toggle? forceDesktopPlaymatToggle;

    [Authored]
    private Toggle? allowSpectatingToggle;

    [Authored]
    private Toggle? enableScreenShakeToggle;

    [Authored]
    private Toggle? enableCategorizedExpandedDeckView;

    [Authored]
    private Toggle? enableCrossPlayOnQuenbyToggle;

    /// <summary>Keys have to be held too, so whoever has chosen it can find it again without the gamepad.</summary>
    private bool hasToHold;

    /// <summary>The options may come up just as the player signs out. They go with the screen in a moment.</summary>
    private static bool isSignedOut => Finder.TryFind(out AccountProvider? accounts) && !accounts.Initialized;

    /// <summary>Keeps all choices and hides the options.</summary>
    public void Save()
    {
        var changes = new Dictionary<string, string>();

        // Has to come before the values are written, because CurrentValue reads the setting itself
        // and would no longer give the old value to compare with. A setting that is off under a
        // toggle that is on is reported as "True".
        foreach (var pref in gameplayPrefs)
        {
            if (pref.Toggle.IsOn != pref.CurrentValue)
            {
                changes.Add(pref.AnalyticsName, pref.Toggle.IsOn ? "True" : "False");
            }
        }

        if (changes.Count > 0)
        {
            AnalyticsManager.LogAnalyticsMessage(new AnalyticsOptionPrefChanges("GameplayPrefChanges", changes));
        }

        // Writes unchanged values too, not only the reported ones.
        foreach (var pref in gameplayPrefs)
        {
            pref.SetValue(pref.Toggle.IsOn);
        }

        var session = Finder.FindOrThrow<SessionProvider>();

        // Besides being stored as a preference, this choice is sent to the session, changed or
        // not, provided the session is initialized.
        if (allowSpectatingToggle.Exists() && session.Initialized)
        {
            session.Write(new SetObservableStatus(allowSpectatingToggle.IsOn));
        }

        Object.SetActive(false);
    }

    protected override void OnStarted()
    {
        var prefs = Prefs.Instance;
        add(smartAutopassToggle, prefs.SmartAutoPass, "Smart Autopass");
        add(shouldTargetArrowSnapToggle, prefs.ShouldTargetingArrowSnap, "Auto-Snap Targeting Arrow");
        // On means disabled here: the toggle carries MuteTickle as it is, without inversion.
        add(totemInteractionToggle, prefs.MuteTickle, "Disable Totem Interactions");
        add(forceDesktopPlaymatToggle, prefs.ForceDesktopPlaymatOnPhone, "Use Desktop Playmat UI");
        add(disableHotkeyToggle, prefs.DisableHotKeys, "Disable Hot Keys");
        add(enableGamepadSupport, prefs.EnableGamepadSupport, "Enable Gamepad");
        add(holdToConfirmPlay, prefs.UseDelayedConfirmationForGamepad, "Hold To Confirm");
        add(allowVibration, prefs.AllowControllerVibration, "Allow Vibration");
        add(allowSpectatingToggle, prefs.IsObservable, "Enable Spectator Mode");
        add(enableScreenShakeToggle, prefs.EnableScreenShake, "Enable Screen Shake");
        add(enableCrossPlayOnQuenbyToggle, prefs.HasOptedInToXboxLiveCrossplayer, "Enable Cross-Play On Xbox Live");
        add(enableCategorizedExpandedDeckView, prefs.EnableCategorizedExpandedDeckView, "Enable Categorized Expanded Deck View");
        showCurrentValues();
    }

    /// <summary>What the player chose and did not save the last time is forgotten.</summary>
    protected override void OnEnabled() => showCurrentValues();

    protected override void OnFrame()
    {
        if (!isSignedOut)
        {
            gameplayPrefs.ForEach(static pref => pref.Follow());
        }

        var hasGamepad = !Engine.Current.Input.Gamepads.All.IsEmpty;
        // Reads the toggle, not the saved setting, so the dependent options appear as soon as the
        // player switches it on. On consoles a connected gamepad is enough.
        var usesGamepad = hasGamepad && (VRKApplication.isConsolePlatform || (enableGamepadSupport.Exists() && enableGamepadSupport.IsOn));
        show(enableGamepadSupport, hasGamepad && !VRKApplication.isConsolePlatform && !VRKApplication.isMobilePlatform);
        // Uses the value last loaded, not the live toggle, so the option doesn't vanish under a
        // player without a gamepad who has just switched it off.
        show(holdToConfirmPlay, usesGamepad || hasToHold);
        show(allowVibration, usesGamepad);
    }

    private static void show(Toggle? toggle, bool isShown)
    {
        if (toggle.Exists())
        {
            toggle.Object.SetActive(isShown);
        }
    }

    /// <summary>
    /// Names must be unique, since Save uses them as dictionary keys and a second Add of the same
    /// key throws.
    /// </summary>
    private void add(Toggle? toggle, ISettingDefinition<bool> setting, string analyticsName)
    {
        if (toggle.Exists())
        {
            gameplayPrefs.Add(new GameplayPref(setting, toggle, analyticsName));
        }
    }

    private void showCurrentValues()
    {
        // Leaves the toggles and hasToHold as they were.
        if (isSignedOut)
        {
            return;
        }

        gameplayPrefs.ForEach(static pref => pref.Show());
        // Must follow Show, when the toggle holds the stored value instead of an unsaved choice.
        hasToHold = holdToConfirmPlay.Exists() && holdToConfirmPlay.IsOn;
    }
}
