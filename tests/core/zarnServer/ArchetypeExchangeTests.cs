/*
 * Loads the archetypes twice in one signed-in session, with a new source each time, so that only
 * the file and the server link the two loads. The first load fills the file and the second has to
 * get by with it.
 */
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vrk.core.tests.zarnServer;

/// <summary>The exchange with the local server, over the real wire.</summary>
public sealed class ArchetypeExchangeTests
{
    [Fact]
    public void ServersArchetypes_AreSentOnce_AndConfirmedLater()
    {
        using var local = new LocalGame();
        local.SignIn();
        var path = Path.Combine(local.Game.Host.DataFolder, "archetypes.bin");
        var sent = load();
        Assert.NotEmpty(sent.All);
        var written = File.GetLastWriteTimeUtc(path);

        var confirmed = load();
        Assert.Equal(sent.All.Keys, confirmed.All.Keys);
        // An unchanged write time shows that the second load did not store the archetypes again.
        Assert.Equal(written, File.GetLastWriteTimeUtc(path));
        Assert.Empty(local.Server.Complaints);

        // Returns only once the source is initialized, so callers can read its archetypes at once.
        ZarnProtoCacheArchetypeSource load()
        {
            var source = new ZarnProtoCacheArchetypeSource(local.Provider, new Factory(), path);
            source.Request();
            local.Game.WaitForThreads(() => source.Initialized);
            return source;
        }
    }

    private sealed class Factory : IArchetypeFactory
    {
        public ArchetypeComponent Create(ArchetypeID archetypeID, MutableAttributes attributes) => new(archetypeID, attributes);
    }
}
