/*
 * Signs players in and out by driving the account provider directly. The constructor registers
 * this object as the provider's factory, so SignIn passes on an account that holds just an ID and
 * Create turns it into the component. Update needs a signed-in player, as it works on the
 * provider's current account.
 */
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.settings.serverSettings;
using vrk.core.tests.attributes;
using vrk.testing;

namespace vrk.core.tests.settings;

/// <summary>Players who sign in and out without a server.</summary>
internal sealed class TestAccounts : IAccountFactory
{
    private readonly AccountProvider provider;

    public TestAccounts(HeadlessGame game)
    {
        provider = game.AddService<AccountProvider>();
        provider.SetFactory(this);
    }

    public static AccountID Ann { get; } = new("11111111-2222-3333-4444-555555555555");

    public static AccountID Bob { get; } = new("aaaaaaaa-bbbb-cccc-dddd-eeeeeeeeeeee");

    public void SignIn(AccountID player) => provider.Initialize(new SerializableAccount { AccountID = player });

    public void SignOut() => provider.Clear();

    /// <summary>Does what the server's answer to a change does.</summary>
    public void Update<T>(AttributeDefinition<T> attribute, T value) => provider.Account.UpdateWith([attribute.Factory(value)]);

    public AccountComponent Create(SerializableAccount account)
    {
        var made = new AccountComponent(account);
        // The settings data reads the same attribute that tests change through Update.
        _ = new DataComposition(made, new ServerSettingsData(made.GetAttribute(TestAttributes.AccountSettings)));
        return made;
    }
}
