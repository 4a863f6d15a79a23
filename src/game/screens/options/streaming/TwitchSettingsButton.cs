using vantrel.preferences;
using vantrel.profile;
using vrk.core.account;
using vrk.core.ui.tooltips;
using vrk.engine.ui;

namespace vantrel.options.streaming;

/// <summary>
/// Opens what the player can choose who streams. Guests, and whoever has shown no address, register first. It is gone where there is nothing
/// to link an account with.
/// </summary>
public sealed class TwitchSettingsButton : Component
{
    private const string MUSTREGISTERKEY = "options.streaming.mustregister";

    [Authored]
    private Selectable button = null!;

    [Authored]
    private StringTooltipSource tooltip = null!;

    protected override void OnStarted()
    {
        if (Prefs.Instance.StreamingPlatformURL.Get().Get().Length == 0)
        {
            button.SetActive(false);
        }
        else if (Finder.TryFind(out AccountProvider? account) && account.Initialized && (account.Account.IsGuest() || !account.Account.IsEmailVerified()))
        {
            button.Interactable = false;
            tooltip.TooltipString = MUSTREGISTERKEY;
        }
    }
}
