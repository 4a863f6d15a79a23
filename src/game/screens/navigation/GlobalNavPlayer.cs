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

    private (AccountComponent? Player, ulong Version, bool KnowsPictures) shown;

    protected override void OnFrame()
    {
        if (!Finder.TryFind(out AccountProvider? accounts) || !accounts.Initialized)
        {
            return;
        }

        // The account is there before the pictures are.
        var knowsPictures = Finder.TryFind(out Archetypes? archetypes) && archetypes.Initialized;
        var now = (accounts.Account, accounts.Account.Version, knowsPictures);

        if (now == shown)
        {
            return;
        }

        shown = now;
        playerName.Value = accounts.Account.GetAttribute(VantrelAttributes.ScreenName).Value ?? accounts.Account.Username;

        // Whoever hasn't chosen a picture yet has one by lot.
        picture.Of = knowsPictures
            && accounts.Account.GetAttribute(VantrelAttributes.AvatarID).Value is { } avatar
            && archetypes!.TryGetArchetype(avatar, out var chosen)
            && chosen.GetAttribute(VantrelAttributes.CardImage).Value is { } image ? image : playerName.Value;
    }
}
