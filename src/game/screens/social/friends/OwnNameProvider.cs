using vrk.core.account;

namespace vantrel.social.friends;

/// <summary>Gives the views at and below its object the player's own account.</summary>
public sealed class OwnNameProvider : SubscriptionProvider
{
    protected override void OnFrame()
    {
        if (Finder.TryFind(out AccountProvider? account) && account.Initialized && account.Account.Composition is { } data && data != Data)
        {
            Data = data;
        }

        base.OnFrame();
    }
}
