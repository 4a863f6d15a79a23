/*
 * Follows one account from sign-in to logout, with server messages fed in through
 * DispatchOfflineMessage. Before sign-in the provider has no account and throws when asked for it.
 */
using vrk.core.account;
using vrk.core.tests.attributes;
using vrk.core.tests.zarnServer;

namespace vrk.core.tests.account;

public sealed class AccountTests
{
    [Fact]
    public void TheAccount_FollowsTheServer_AndLastsAsLongAsTheSession()
    {
        using var local = new LocalGame();
        local.Game.ExpectsErrors = true;
        var provider = local.Game.Add<AccountProvider>();
        provider.SetFactory(new Factory());
        provider.SetSource(new ZarnAccountSource(provider, local.Provider));
        Assert.Throws<InvalidOperationException>(() => provider.Account);

        local.SignIn();
        var account = provider.Account;
        Assert.Equal(("ann", 1UL), (account.Username, account.Version));

        receive("AccountPropertiesUpdated", account.AccountID, """ "attributes":[{"name":7,"value":3}] """);
        receive("AccountPropertiesUpdated", new AccountID(Guid.NewGuid()), """ "attributes":[{"name":7,"value":4}] """);
        // The matching update raises the version from 1 to 2. The one for a foreign ID changes
        // neither value nor version and is logged.
        Assert.Equal((3, 2UL), (account.GetAttribute(TestAttributes.Armor).Value, account.Version));
        Assert.Contains(local.Game.Log, entry => entry.Contains("AccountID does not match.", StringComparison.Ordinal));

        receive("AccountPropertyRemoved", account.AccountID, """ "attribute":{"name":7} """);
        receive("AccountPropertyRemoved2", account.AccountID, """ "attribute":7 """);
        // Both forms of removal count, so the version goes from 2 to 4 even though the second
        // finds the attribute already gone.
        Assert.Equal((null, 4UL), (account.GetAttribute(TestAttributes.Armor).Value, account.Version));

        local.Provider.Logout();
        local.Game.WaitForThreads(() => !provider.Initialized);

        // Places members directly after the account ID, so they must be JSON members without
        // braces around them.
        void receive(string name, AccountID id, string members) => local.Provider.DispatchOfflineMessage(
            (VRKEvent)JSON.Deserialize($$$"""{"name":"{{{name}}}","value":{"accountID":"{{{id}}}",{{{members}}}}}""")!, sanitize: false);
    }

    private sealed class Factory : IAccountFactory
    {
        public AccountComponent Create(SerializableAccount account) => new(account);
    }
}
