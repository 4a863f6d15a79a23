/*
 * Checks account settings, cloud preferences and session settings through sign-ins to a local
 * server. The constructor prepares a second account, the account provider with its factory, the
 * source that links it to the connection, and the setting storage, in that order. Tests then sign
 * in, change something, and look at what remains for the same or another player. They wait with
 * WaitForThreads, because answers take time to arrive.
 */
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.match.messages;
using vrk.core.settings;
using vrk.core.settings.cloudPrefs;
using vrk.core.settings.serverSettings;
using vrk.core.tests.zarnServer;

namespace vrk.core.tests.settings;

/// <summary>What the game server keeps, against the local server over the real wire.</summary>
public sealed class LocalServerTests : IDisposable
{
    private readonly LocalGame local = new();
    private readonly ZarnAccountSource source;

    public LocalServerTests()
    {
        local.Server.MakeAccount("bob", "secret", "returning-player");
        _ = new TestAccounts(local.Game);
        source = new ZarnAccountSource(AccountProvider.Find(), local.Provider);
        local.Game.AddService<ZarnServerSettingStorage>();
    }

    public void Dispose()
    {
        // Nothing else in this class uses source, so this keeps it reachable until the test is
        // over.
        GC.KeepAlive(source);
        Assert.Empty(local.Server.Complaints);
        local.Dispose();
    }

    [Fact]
    public void Settings_BelongToTheAccount()
    {
        var emote = new IntServerSettingDefinition(7, 1);
        var zoom = new FloatServerSettingDefinition(9);
        local.SignIn();
        local.Game.RunFrame();

        local.Provider.Write(new SetObservableStatus(enabled: false));
        zoom.Set(0.5f);
        var save = emote.Set(4);
        // Changes of one frame are sent together, so waiting for emote covers zoom as well.
        local.Game.WaitForThreads(() => save.Completed);
        Assert.True(save.Success);

        signInAgain("bob");
        // Bob has saved nothing and reads the defaults: 1 as given, and 0 for zoom, which was
        // given none.
        Assert.Equal((1, 0f), ((int)emote, (float)zoom));

        signInAgain("ann");
        Assert.Equal((4, 0.5f), ((int)emote, (float)zoom));
    }

    [Fact]
    public void CloudPrefs_AreThereOnAnotherDevice()
    {
        var seen = new ListCloudData<int>("Seen") { 1, 2 };
        local.SignIn();
        CommandUtil.Execute(load(seen).SetCloudPrefs(null));
        local.Game.WaitForThreads(() => !seen.CloudDataIsDirty && AccountProvider.Find().Account.GetAttribute(CoreAttributes.ClientStorageVersion).Value == 2);

        // Without the local copies the second list can be filled only from the server.
        foreach (var copy in Directory.GetFiles(local.Game.Host.DataFolder, "CloudPrefs_*"))
        {
            File.Delete(copy);
        }

        var elsewhere = new ListCloudData<int>("Seen");
        load(elsewhere);
        Assert.Equal([1, 2], elsewhere);
    }

    [Fact]
    public void SessionSettings_LastAsLongAsTheConnection_OrTheAccount()
    {
        var untilCut = new SessionSetting<bool>(false, resetOnDisconnect: true);
        var untilOther = new SessionSetting<bool>(false, resetOnDisconnect: false);
        local.SignIn();
        untilCut.Set(true);
        untilOther.Set(true);

        signInAgain("ann");
        Assert.Equal((false, true), (untilCut, untilOther));

        signInAgain("bob");
        Assert.False(untilOther);
    }

    private void signInAgain(string username)
    {
        local.Provider.Logout();
        // The old account must be gone before the next sign-in, and the return of Logout does not
        // yet show that.
        local.Game.WaitForThreads(() => !AccountProvider.Find().Initialized);
        local.SignIn(username);
    }

    private CloudPrefsProvider load(ICloudPrefData data)
    {
        var cloud = local.Game.Add<CloudPrefsProvider>();
        // The data must be registered before the preferences are fetched, so that there is
        // something to fill.
        cloud.RegisterCloudData(data);
        local.Game.RunFrame();
        CommandUtil.Execute(cloud.GetCloudPrefs(null, maxAttempts: 1));
        local.Game.WaitForThreads(() => cloud.CloudPrefsReceived);
        return cloud;
    }
}
