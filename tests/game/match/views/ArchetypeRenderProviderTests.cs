/*
 * Checks which template ArchetypeRenderProvider picks for an archetype, given its kind and the
 * display mode. For each row the test writes small templates and a scene that names them, opens
 * it, and asks the provider directly, so nothing is drawn. Because every template has a name of
 * its own, the name of the result tells which rule was used.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.views;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.match.tests.views;

public sealed class ArchetypeRenderProviderTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    /// <summary>
    /// Each row holds the expected template, the mode and the attributes. The mode matters for
    /// cards: a Power gets PowerTile when Simple and LargeTile when Advanced. Products go by
    /// ProductType, and packs by their set as well: 3 has its own entry, while 7 has none and gets
    /// the pack of set 1.
    /// </summary>
    public static TheoryData<string, DisplayMode, BaseAttribute[]> Things => new()
    {
        { "DetailedUnit", DisplayMode.Detailed, [VantrelAttributes.CardType.Factory(CardTypes.Unit)] },
        { "Tile", DisplayMode.Simple, [VantrelAttributes.CardType.Factory(CardTypes.Unit)] },
        { "PowerTile", DisplayMode.Simple, [VantrelAttributes.CardType.Factory(CardTypes.Power)] },
        { "LargeTile", DisplayMode.Advanced, [VantrelAttributes.CardType.Factory(CardTypes.Power)] },
        { "Picture", DisplayMode.Detailed, [VantrelAttributes.CardType.Factory(CardTypes.Avatar)] },
        { "Back", DisplayMode.Detailed, [VantrelAttributes.ProductType.Factory(ProductTypes.Sleeve)] },
        { "ThirdPack", DisplayMode.Detailed, [VantrelAttributes.ProductType.Factory(ProductTypes.Packs), VantrelAttributes.SetNumber.Factory(3)] },
        { "FirstPack", DisplayMode.Detailed, [VantrelAttributes.ProductType.Factory(ProductTypes.Packs), VantrelAttributes.SetNumber.Factory(7)] },
    };

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Things))]
    public void Template_FollowsFromWhatIsShown(string expected, DisplayMode mode, BaseAttribute[] attributes)
    {
        // DetailedUnit is not among these, nor does the scene name it: it comes from the game's
        // own content.
        foreach (var name in new[] { "Picture", "Back", "Tile", "PowerTile", "LargeTile", "FirstPack", "ThirdPack" })
        {
            // Written before the scene is opened, since its attributes refer to the templates by
            // name.
            game.Write(name, "<Template><SubscriptionProvider/></Template>");
        }

        game.Write(
            "scenes/Shown",
            """
            <Scene>
              <Object name="Views">
                <ArchetypeRenderProvider cardBackPrefab="Back" tileCardRenderer="Tile" manaTileCardRenderer="PowerTile" largeTileCardRenderer="LargeTile">
                  <SingleRenderers avatarPrefab="Picture"/>
                  <PackPrefabs><PackPrefabData setNumber="1" prefab="FirstPack"/><PackPrefabData setNumber="3" prefab="ThirdPack"/></PackPrefabs>
                </ArchetypeRenderProvider>
              </Object>
            </Scene>
            """);
        game.Open("Shown");
        game.RunFrame();

        var thing = VantrelArchetypes.CreateArchetype(new ArchetypeID(Guid.NewGuid()), new MutableAttributes(attributes));
        var provider = game.Find<ArchetypeRenderProvider>();
        // Only Mode differs between the rows; simpleMode stays false, so that Tile follows from
        // the mode alone.
        Assert.Equal(
            expected, provider.GetPrefabForData(thing.Composition!, new VantrelConfiguration(includeGray: true, simpleMode: false) { Mode = mode })!.Name);
    }
}
