/*
 * Checks how typed definitions read the configuration that InitializeDefaultConfig installs, and
 * how VersionedConfig rereads its file. Definitions find their configuration without being given
 * it, so it must be installed before one is constructed. A value comes from the text if it parses,
 * otherwise from the default passed to the constructor.
 */
using vrk.core.settings;
using vrk.core.settings.config;
using vrk.testing;

namespace vrk.core.tests.settings;

public sealed class ConfigTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("LOUD = TRUE", true)]
    [InlineData("loud = yes", false)]
    [InlineData("loud =", false)]
    [InlineData("retries = 7", 7)]
    [InlineData("retries = 1,000", 3)]
    [InlineData("scale = 1,000.5", 1000.5f)]
    [InlineData("host = example.org", "example.org")]
    [InlineData("", "localhost")]
    public void Value_ComesFromTheConfiguration_OrIsTheDefault(string line, object expected)
    {
        ConfigDefinition.InitializeDefaultConfig(line);
        // The first configuration stays, even an empty one: with "" the host is still localhost,
        // not "too late". Keys and bools ignore case, and a comma is accepted in 1,000.5 as a
        // float but not in 1,000 as an int, which gives the default 3.
        ConfigDefinition.InitializeDefaultConfig("loud = true\nretries = 9\nscale = 9\nhost = too late");
        ISetting setting = expected switch
        {
            bool => new BoolConfigDefinition("loud", false),
            int => new IntConfigDefinition("retries", 3),
            float => new FloatConfigDefinition("scale", 1),
            _ => new StringConfigDefinition("host", "localhost"),
        };

        Assert.Equal(expected, setting.Get());
    }

    [Fact]
    public void Value_CanBeReplacedWhileTheProgramRuns()
    {
        ConfigDefinition.InitializeDefaultConfig("port = 1");
        var port = new IntConfigDefinition("port", 0);
        var version = port.Version;

        port.SetWithoutSave(2);
        Assert.Equal(2, port);
        Assert.Equal(version + 1, port.Version);

        // Deleting takes away just the runtime value 2, so the configured 1 shows again rather
        // than the default 0.
        port.DeleteWithoutSave();
        Assert.Equal(1, port);
    }

    [Fact]
    public void File_IsReadAgainAfterAChange()
    {
        var path = Path.Combine(game.Host.DataFolder, "game.cfg");
        File.WriteAllText(path, "port = 1");
        var config = new VersionedConfig(game.Host.DataFolder, "game.cfg");
        Assert.True(config.Get("port", out var port) && port == "1");

        File.WriteAllText(path, "port = 2");
        config.handleFileChange();

        Assert.True(config.Get("port", out port) && port == "2");
    }

    [Fact]
    public void WithoutAConfiguration_ThereAreNoDefinitions() =>
        Assert.Throws<ArgumentNullException>(static () => new IntConfigDefinition("port", 0));
}
