using vrk.core.data;
using vrk.core.serverData;

namespace vrk.core.account;

/// <summary>
/// Holds the account of the player who is signed in. Each session brings a new one. Its changes step its own version, not
/// the provider's.
/// </summary>
public sealed class AccountProvider : DataProvider, IAsyncData, IConnectedService
{
    private IAccountFactory? factory;
    private IAccountSource? source;
    private AccountComponent? account;

    /// <summary>An error while nobody is signed in.</summary>
    public AccountComponent Account => account ?? throw new InvalidOperationException("AccountProvider not initialized.");

    public static AccountProvider Find() => Finder.FindOrThrow<AccountProvider>();

    void IConnectedService.Connect(SessionProvider session) => SetSource(new ZarnAccountSource(this, session));

    public void SetFactory(IAccountFactory accountFactory) => factory = accountFactory;

    public void SetSource(IAccountSource accountSource) => source = accountSource;

    public void Initialize(SerializableAccount signedIn)
    {
        account = factory!.Create(signedIn);
        Initialized = true;
        markDirty();
    }

    public void Clear()
    {
        account = null;
        Initialized = false;
    }

    public void Request() => source?.Request();
}
