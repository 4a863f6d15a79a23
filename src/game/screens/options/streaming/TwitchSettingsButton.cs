using vantrel.profile;
using vrk.core.account;
using vrk.core.ui.tooltips;
using vrk.engine.ui;

namespace vantrel.options.streaming;

/// <summary>Opens what the player can choose who streams. Guests, and whoever has shown no address, register first.</summary>
public sealed class TwitchSettingsButton : Component
{
    private const string MUSTREGISTERKEY = "options.streaming.mustregister";

    [Authored]
    private Selectable button = null!;

    [Authored]
    private StringTooltipSource tooltip = null!;

    protected override void OnStarted()
    {
        if (Finder.TryFind(out AccountProvider? account) && account.Initialized && (account.Account.IsGuest() || !account.Account.IsEmailVerified()))
        {
            button.Interactable = false;
            tooltip.TooltipString = MUSTREGISTERKEY;
        }
    }
}
