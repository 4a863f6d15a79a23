using vantrel.cards.archetypes;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.engine.drawing;

namespace vantrel.navigation;

/// <summary>Shows the player's name and picture on the navigation bar.</summary>
public sealed class GlobalNavPlayer : Component
{
    [Authored]
    private Text playerName = null!;

    [Authored]
    private Art picture = null!;

    private AccountComponent? player;
    private ulong version;

    protected override void OnFrame()
    {
        if (Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized
            && (accounts.Account != player || accounts.Account.Version != version))
        {
            (player, version) = (accounts.Account, accounts.Account.Version);
            playerName.Value = player.GetAttribute(VantrelAttributes.ScreenName).Value ?? player.Username;

            // Whoever hasn't chosen a picture yet has one by lot.
            picture.Of = player.GetAttribute(VantrelAttributes.AvatarID).Value is { } avatar && Finder.TryFind(out Archetypes? archetypes) && archetypes.Initialized
                && archetypes.TryGetArchetype(avatar, out var chosen) && chosen.GetAttribute(VantrelAttributes.CardImage).Value is { } image ? image : playerName.Value;
        }
    }
}
