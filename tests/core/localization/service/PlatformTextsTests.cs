/*
 * Checks that texts with a platform prefix replace the plain ones on that platform. Each receive
 * sends a batch through the provider's processors and then writes it to the localizer. Batches
 * within a test build on each other, so an override must outlast later answers that don't contain
 * it.
 */
using vrk.core.device;
using vrk.core.localization.service;
using vrk.testing;

namespace vrk.core.tests.localization.service;

public sealed class PlatformTextsTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly LocalizationProvider provider;
    private readonly LookupLocaleRepository store = new((LocalizationLookup)L.Localizer);

    public PlatformTextsTests()
    {
        game.AddService<SessionProvider>();
        game.AddService<MemoryStore>();
        provider = game.AddService<LocalizationProvider>();
        // The tests run as Desktop, so only the second entry applies: pc. is in force and switch
        // is not.
        game.AddService<ReplaceLocalizationByPrefix>().locKeyReplacementsPrefixesForPlatforms.AddRange(
        [
            new PlatformPrefixes { Platforms = { ApplicationPlatform.Switch }, ReplacementPrefixes = { "switch" } },
            new PlatformPrefixes { Platforms = { ApplicationPlatform.Switch, ApplicationPlatform.Desktop }, ReplacementPrefixes = { "pc." } },
        ]);
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void OverrideCounts_HoweverTheTextsCome()
    {
        // pc.menu.quit takes the place of menu.quit. pc.menu.new has no plain text to replace, so
        // menu.new stays without one.
        receive(("menu.quit", "Leave"), ("pc.menu.quit", "Close the window"), ("switch.menu.quit", "Press +"), ("pc.menu.new", "?"));
        Assert.Equal("Close the window", L.LT("menu.quit"));
        Assert.Equal("menu.new", L.LT("menu.new"));

        // Only the plain text comes now, and the earlier override still wins. The next batch has
        // only the override, which must reach menu.quit all the same.
        receive(("menu.quit", "Go home"));
        Assert.Equal("Close the window", L.LT("menu.quit"));

        receive(("pc.menu.quit", "Close"));
        Assert.Equal("Close", L.LT("menu.quit"));
    }

    [Fact]
    public void TextThatComesTwice_CostsOnlyItsFirstForm()
    {
        // The later a wins with one warning, and the duplicate does not keep b from getting its
        // override.
        receive(("a", "1"), ("b", "2"), ("a", "3"), ("pc.b", "4"));
        Assert.Equal(("3", "4"), (L.LT("a"), L.LT("b")));
        Assert.Equal(["Warning: The text for a came twice. The one in all counts."], game.Log);
    }

    private void receive(params (string Key, string Value)[] texts)
    {
        var releases = new Dictionary<string, LocalizationRelease>
        {
            ["all"] = new() { LocalizationList = Array.ConvertAll(texts, text => new Localization { Key = text.Key, Value = text.Value }) },
        };
        // Processing must come first: it changes the releases in the dictionary that is then
        // written.
        provider.Process(releases);
        store.Write(releases);
    }
}
