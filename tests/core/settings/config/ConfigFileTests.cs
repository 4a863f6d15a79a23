/*
 * Checks how ConfigFile turns lines into pairs, with the same text given as a string, a file path
 * and a raw asset, each with another line ending. Lookups ignore case, and a missing file or asset
 * gives an empty configuration instead of an exception.
 */
using System.Text;
using vrk.core.settings.config;
using vrk.engine.content;
using vrk.testing;

namespace vrk.core.tests.settings.config;

public sealed class ConfigFileTests
{
    /// <summary>
    /// A line is split at its first equals sign, so PORT has the value 1=2. Comment marks count
    /// only at the very start, which is why the indented "# key" is a pair. Lines without a key or
    /// an equals sign are skipped.
    /// </summary>
    private const string text = """
        host = play.example
        PORT=1=2
          spaced  =  a b
        # comment = 1
        // comment = 2
         # key = 3
        empty =
        = nothing
        nothing
           = nothing
        Host = second
        """;

    [Theory]
    [InlineData("text", "\n")]
    [InlineData("file", "\r\n")]
    [InlineData("asset", "\r")]
    public void EveryLine_IsAPairOrNothing(string source, string lineEnd)
    {
        using var game = new HeadlessGame();
        var contents = text.ReplaceLineEndings(lineEnd);
        var path = Path.Combine(game.Host.DataFolder, "game.cfg");
        // The byte order mark must not become part of the first key.
        File.WriteAllText(path, contents, new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));

        var config = source switch
        {
            "text" => ConfigFile.FromFileContents(contents),
            "file" => new ConfigFile(path),
            _ => new ConfigFile(new RawFile(File.ReadAllBytes(path))),
        };

        Assert.Equal(
            ["host: play.example", "PORT: 1=2", "spaced: a b", "# key: 3", "empty: "],
            config.Select(static pair => $"{pair.Key}: {pair.Value}"));
        Assert.Equal("play.example", config.Get("HOST"));
        Assert.Equal("", config.Get("empty"));
        Assert.Null(config.Get("nothing") ?? config.Get("") ?? config.Get(null));
        Assert.EndsWith("\nDuplicate key: Host will be ignored\nDuplicates Found!\n", Assert.Single(game.Log));
    }

    [Fact]
    public void MissingFile_IsEmpty()
    {
        Assert.Empty(new ConfigFile(Path.Combine(Path.GetTempPath(), "no such file")));
        Assert.Empty(new ConfigFile((RawFile?)null));
    }
}
