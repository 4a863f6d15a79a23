using vantrel.preferences;
using vrk.core.account;
using vrk.core.input.modules;

namespace vantrel.options;

/// <summary>Has the input detector beside it obey hotkeys, unless the player has switched them off.</summary>
public sealed class SetHotkeysEnabledFromPrefs : Component
{
    /// <summary>The version of the option that was last obeyed; 0 for none.</summary>
    private ulong cachedVersion;

    private InputDetector inputDetector = null!;

    protected override void OnStarted() => inputDetector = Object.GetComponentOrThrow<InputDetector>();

    protected override void OnFrame()
    {
        if (!Finder.TryFind(out AccountProvider? account) || !account.Initialized)
        {
            return;
        }

        var disable = Prefs.Instance.DisableHotKeys;

        if (disable.Version != cachedVersion)
        {
            inputDetector.HotkeysEnabled = !disable;
            cachedVersion = disable.Version;
        }
    }
}
