/*
 * Signs in to a local server and loads the texts twice, in English and then in Turkish, through a
 * LocalizationProvider that writes to a MemoryStore.
 */
using vrk.core.localization.service;
using vrk.core.tests.zarnServer;

namespace vrk.core.tests.localization.service;

/// <summary>What players read, from the local server over the real wire.</summary>
public sealed class LocalServerTextsTests : IDisposable
{
    private readonly LocalGame local = new();

    public void Dispose()
    {
        // Whatever the server complained about during a test fails it here.
        Assert.Empty(local.Server.Complaints);
        local.Dispose();
    }

    [Fact]
    public void Texts_ComeInThePlayersLanguage()
    {
        local.Game.AddService<MemoryStore>();
        var provider = local.Game.AddService<LocalizationProvider>();
        local.SignIn();
        local.Game.RunFrame();

        load();
        Assert.Equal("Collection", L.LT("home.tab.collection"));
        // A missing key comes back as itself, so any other result proves that a text arrived.
        Assert.NotEqual("card.1.10.name", L.LT("card.1.10.name"));
        var version = provider.Version;

        TextLocalization.CurrentLocale = TextLocalization.Locale.tr_TR;
        provider.Clear();
        load();
        Assert.Equal("Koleksiyon", L.LT("HOME.TAB.COLLECTION"));
        Assert.NotEqual(version, provider.Version);

        void load()
        {
            // Request returns before the answer is there, so the texts may be read only after the
            // wait.
            provider.Request();
            local.Game.WaitForThreads(() => provider.Initialized);
        }
    }
}
