/*
 * Shows the streaming options in a prompt and writes them back only when the player saves.
 * OnStarted finds the TwitchProvider, shows either the link button or what belongs to a linked
 * account, and fills the controls from the provider and the preferences. Event_Save compares the
 * controls with what is stored, hands over only the differences and reports them to analytics.
 * What is changed in the controls doesn't reach the provider before that.
 */
using System.Globalization;
using vantrel.analytics;
using vantrel.preferences;
using vrk.core.decks.tracker;
using vrk.core.streaming;
using vrk.core.ui.prompts;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.options.streaming;

/// <summary>What the player can choose who streams their matches.</summary>
public sealed class StreamingSettings : DismissablePromptBehaviour
{
    /// <summary>
    /// A mode's place here is both its position in the dropdown and the number kept in the
    /// preferences, so another order would give stored choices another meaning. The names also end
    /// the text keys of the options and their descriptions.
    /// </summary>
    private static readonly DeckDisplayMode[] modes = [DeckDisplayMode.Disabled, DeckDisplayMode.DrawnOnly, DeckDisplayMode.FullStatic];

    /// <summary>Shows only for whoever has linked an account.</summary>
    [Authored]
    private SceneObject[] disableWhenNotSynced = [];

    [Authored]
    private Text username = null!;

    [Authored]
    private Toggle broadcast = null!;

    [Authored]
    private DropDown deckMode = null!;

    [Authored]
    private Text deckModeDescription = null!;

    [Authored]
    private InputField delay = null!;

    /// <summary>Grey while nobody knows where the platform is.</summary>
    [Authored]
    private Button link = null!;

    private TwitchProvider? provider;

    public void Event_Link()
    {
        provider!.LinkWithTwitch();
        Event_Dismiss();
    }

    public void Event_ValueChanged(int index) => deckModeDescription.Key = $"options.streaming.deckmode.description.{modes[index]}";

    /// <summary>For the field, when the player has written in it.</summary>
    public void Event_OnEndEdit(string text) => delay.SetQuietly(read(text).ToString(CultureInfo.InvariantCulture));

    public void Event_Save()
    {
        // Holds only what differs, by name, so that saving without a change logs nothing.
        var changes = new Dictionary<string, string>();

        if (broadcast.IsOn != provider!.BroadcastingEnabled)
        {
            changes["BroadcastingEnabled"] = $"{broadcast.IsOn}";
            provider.BroadcastingEnabled = broadcast.IsOn;
        }

        // The dropdown and the preference both hold a position in modes, while the provider takes
        // the mode itself.
        if (provider.SyncedWithTwitch && deckMode.Value != Prefs.Instance.TwitchDeckDisplayMode)
        {
            changes["DeckDisplayMode"] = deckMode.Value.ToString(CultureInfo.InvariantCulture);
            provider.DeckDisplayMode = modes[deckMode.Value];
        }

        if (provider.SyncedWithTwitch && read(delay.Text) is var seconds && seconds != provider.ClientStreamDelay)
        {
            changes["ClientStreamDelay"] = seconds.ToString(CultureInfo.InvariantCulture);
            provider.ClientStreamDelay = seconds;
        }

        if (changes.Count > 0)
        {
            AnalyticsManager.LogAnalyticsMessage(new AnalyticsOptionPrefChanges("TwitchPrefChanges", changes));
        }

        Event_Dismiss();
    }

    protected override void OnStarted()
    {
        if (!Finder.TryFind(out provider))
        {
            Log.Error("Could not find twitch provider!");
            Event_Dismiss();
            return;
        }

        var isLinked = provider.SyncedWithTwitch;
        Array.ForEach(disableWhenNotSynced, shown => shown.SetActive(isLinked));
        link.SetActive(!isLinked);
        link.Interactable = Prefs.Instance.StreamingPlatformURL.Get().Get().Length > 0;

        if (!isLinked)
        {
            return;
        }

        // A stored position past the end, such as 3 with three modes, becomes the first one before
        // it selects an option and indexes modes in Event_ValueChanged.
        if (Prefs.Instance.TwitchDeckDisplayMode >= modes.Length)
        {
            Prefs.Instance.TwitchDeckDisplayMode.Set(0);
        }

        username.Value = provider.TwitchUsername ?? "";
        broadcast.SetQuietly(provider.BroadcastingEnabled);
        deckMode.Options.AddRange(modes.Select(static mode => L.LT($"options.streaming.deckmode.dropdown.{mode}")));
        deckMode.SetQuietly(Prefs.Instance.TwitchDeckDisplayMode);
        deckMode.ShowOption();
        Event_ValueChanged(deckMode.Value);
        delay.SetQuietly(provider.ClientStreamDelay.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// The field and Event_Save both read through this, so they agree on the number: "-5" gives 0,
    /// "5000" gives 3600, and text that is empty, has a fraction or is too large for an int gives
    /// 0.
    /// </summary>
    private static int read(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var seconds) ? Math.Clamp(seconds, 0, 3600) : 0;
}
