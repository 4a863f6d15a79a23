using vrk.core.account;

namespace vantrel.profile;

/// <summary>Gives the provider on its object the player's own account.</summary>
public sealed class AccountData : Component
{
    protected override void OnStarted() => this.GetComponentOrThrow<SubscriptionProvider>().Data = AccountProvider.Find().Account.Composition;
}
