/*
 * Tests choosing a template by the flavors of a situation, first in the lookup alone and then
 * through a loader that reads its table from resources. An entry fits if the context has all its
 * plain flavors and none of those marked with an exclamation mark; among the fitting entries the
 * one asking for the most wins. The templates are written into the headless game as markup and
 * loaded back, so the flavors pass through the same parsing as authored ones.
 */
using vrk.core.prefabs;
using vrk.testing;

namespace vrk.core.tests.prefabs;

public sealed class PrefabByFlavorTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("a, b", "both")]
    [InlineData("a", "a")]
    [InlineData("a, c", "a")]
    [InlineData("c", "any")]
    [InlineData("d", "any")]
    [InlineData("A", "any")]
    [InlineData("c, d", "not a")]
    public void MostSpecificTemplateThatFits_IsChosen(string situation, string expected)
    {
        var lookup = new PrefabByFlavorLookup();
        // For "a, b" the entries any, a, both and later fit, and both wins with two flavors. For
        // "a, c" the entries a and later tie at one, and the earlier in the list is taken. "A"
        // finds only any, since case counts, and "c, d" meets the two wanted flavors of the last
        // but one entry while a is absent.
        lookup.SetEntries([template(
            "any", ""), template("a", "a"), template("both", "a, b"), template("never", "a, !b, d"), template("not a", "c, d, !a"), template("later", "a")]);

        Assert.True(lookup.TryGetFirst(new PrefabFlavorContext(situation.Split(", ")), out var entry));
        Assert.Equal(expected, entry.ResourcePath);
    }

    [Fact]
    public void Context_GrowsWithoutChangingTheOneBefore()
    {
        var first = new PrefabFlavorContext(["a"]);

        // Flavors already present aren't added twice, and new ones follow in the order given. The
        // result is a new context, so one that is shared can be extended without harm to its other
        // users.
        Assert.Equal("a, b, c", first.WithFlavors("b", "a", "c").ToString());
        Assert.Equal("a", first.ToString());
    }

    [Fact]
    public void Loader_CopiesTheTemplate_OrSaysWhatIsMissing()
    {
        game.Write(
            "Table",
            "<PrefabByFlavorLookup><Entries><Entry resourcePath='Card'><Metadata flavors='small'/></Entry><Entry resourcePath='Gone'><Metadata flavors='large'/></Entry></Entries></PrefabByFlavorLookup>");
        game.Write("Card", "<Template><PrefabByFlavorMetadata/></Template>");
        game.Write("Loader", "<Template><Loader/><PrefabByFlavorLoader byFlavorLookup='Table'/></Template>");
        var loader = game.Load<PrefabByFlavorLoader>("Loader").Copy();

        var card = loader.GetAndInstantiatePrefab(new PrefabFlavorContext(["small"]), loader.Transform)!;

        Assert.Equal(("Card", loader.Transform), (card.Name, card.Transform.Parent));
        // The lookup does find an entry for large, but no template was written under Gone, so this
        // gives null with a warning of its own. The next call fails a step earlier, as no entry
        // fits.
        Assert.Null(loader.GetPrefab(new PrefabFlavorContext(["large"])));
        Assert.Null(loader.GetPrefab(new PrefabFlavorContext(["red", "blue"])));
        Assert.Equal(
            ["Warning: Could not load prefab: Gone of type PrefabByFlavorMetadata.", "Warning: Could not find match: red, blue"],
            game.Log.Where(static entry => entry.StartsWith("Warning")));
    }

    private KeyValuePair<PrefabByFlavorMetadata, string> template(string name, string flavors)
    {
        // The template has to be written before it can be loaded. Its name doubles as the resource
        // path, which is how the theory tells the entries apart.
        game.Write(name, $"<Template><PrefabByFlavorMetadata><Metadata flavors='{flavors}'/></PrefabByFlavorMetadata></Template>");
        return new(game.Load<PrefabByFlavorMetadata>(name), name);
    }
}
