using vantrel.attributes;
using vrk.core;
using vrk.core.account;
using vrk.core.data.composition;
using vrk.core.settings.serverSettings;
using vrk.engine.content;

namespace vantrel.test;

/// <summary>
/// Signs a made-up player in without a server, so that a screen can be tried out alone; in English where there are no texts
/// yet. It stands before all that wants to know the player.
/// </summary>
public sealed class TestPlayer : Component, IAccountFactory
{
    public AccountComponent Create(SerializableAccount account)
    {
        var made = new AccountComponent(account);
        _ = new DataComposition(made, new ServerSettingsData(made.GetAttribute(VantrelAttributes.AccountSettings)));
        return made;
    }

    protected override void OnCreated()
    {
        if (!L.Has("keycode.keyname.none"))
        {
            L.Localizer.SetPairs(new ConfigFile(Engine.Current.Resources.Load<RawFile>("Localization/Strings-en_US-before_session.txt")));
        }

        var accounts = Finder.FindOrThrow<AccountProvider>();
        accounts.SetFactory(this);
        accounts.Initialize(new SerializableAccount { AccountID = new AccountID(Guid.Empty) });
    }
}
