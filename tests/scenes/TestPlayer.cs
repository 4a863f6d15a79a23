using vantrel.profile;
using vrk.core.account;
using vrk.core.settings.config;
using vrk.engine.content;

namespace vantrel.scenes;

/// <summary>
/// Signs a made-up player in without a server, so that a screen can be tried out alone; in English where there are no texts
/// yet. It stands before all that wants to know the player.
/// </summary>
public sealed class TestPlayer : Component
{
    protected override void OnCreated()
    {
        if (!L.Has("keycode.keyname.none"))
        {
            L.Localizer.SetPairs(new ConfigFile(Engine.Current.Resources.Load<RawFile>("Localization/Strings-en_US-before_session.txt")));
        }

        var accounts = Finder.FindOrThrow<AccountProvider>();
        accounts.SetFactory(new VantrelAccount());
        accounts.Initialize(new SerializableAccount { AccountID = new AccountID(Guid.Empty) });
    }
}
