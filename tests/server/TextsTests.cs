/*
 * Checks that a client is sent just those texts that it lacks, in the language it asks for. The
 * client tells the checksum of each release it has, and gets those whose checksum differs. The
 * test collects the checksums of a first answer in known, which ask sends along each time.
 */
using System.Text.Json.Nodes;

namespace vantrel.server.tests;

public sealed class TextsTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    public TextsTests() => server.MakeAccount("ann", "secret", "returning-player");

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task Client_GetsWhatItLacks_InItsLanguage()
    {
        using var client = await RawClient.SignIn(server, "ann");
        var known = new JsonObject();

        var german = await ask("de_DE");
        Assert.Equal("Heute", textOf(german, "home", "home.today.title"));
        Assert.NotNull(textOf(german, "cards", "card.1.10.name"));

        foreach (var (name, release) in german)
        {
            known.Add(name, (string)release!["Md5"]!);
        }

        Assert.Empty(await ask("de_DE"));
        // No release has this checksum, so home alone counts as out of date.
        known["home"] = "old";
        Assert.Equal(["home"], (await ask("de_DE")).Select(release => release.Key));
        Assert.Equal("Oggi", textOf(await ask("it_IT"), "home", "home.today.title"));
        Assert.Empty(await ask("ja_JP"));

        async Task<JsonObject> ask(string locale)
        {
            // A JsonNode can have one parent, so known goes in as a copy and can be used again.
            await client.Send("GetAllLocalizationReleases", new JsonObject { ["Locale"] = locale, ["KeyedChecksums"] = known.DeepClone() });
            return (await client.Expect("AllLocalizationReleases"))["Releases"]!.AsObject();
        }

        static string? textOf(JsonObject releases, string release, string key) =>
            (string?)releases[release]!["LocalizationList"]!.AsArray().FirstOrDefault(text => (string)text!["Key"]! == key)?["Value"];
    }
}
