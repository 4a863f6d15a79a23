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

    public static TheoryData<string, BaseAttribute[]> Things => new()
    {
        { "DetailedUnit", [VantrelAttributes.CardType.Factory(CardTypes.Unit)] },
        { "Picture", [VantrelAttributes.CardType.Factory(CardTypes.Avatar)] },
        { "Back", [VantrelAttributes.ProductType.Factory(ProductTypes.Sleeve)] },
        { "ThirdPack", [VantrelAttributes.ProductType.Factory(ProductTypes.Packs), VantrelAttributes.SetNumber.Factory(3)] },
        { "FirstPack", [VantrelAttributes.ProductType.Factory(ProductTypes.Packs), VantrelAttributes.SetNumber.Factory(7)] },
    };

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Things))]
    public void Template_FollowsFromWhatIsShown(string expected, BaseAttribute[] attributes)
    {
        foreach (var name in new[] { "Picture", "Back", "FirstPack", "ThirdPack" })
        {
            game.Write(name, "<Template><SubscriptionProvider/></Template>");
        }

        game.Write(
            "scenes/Shown",
            """
            <Scene>
              <Object name="Views">
                <ArchetypeRenderProvider avatarPrefab="Picture" cardBackPrefab="Back">
                  <PackPrefabs><PackPrefabData setNumber="1" prefab="FirstPack"/><PackPrefabData setNumber="3" prefab="ThirdPack"/></PackPrefabs>
                </ArchetypeRenderProvider>
              </Object>
            </Scene>
            """);
        game.Open("Shown");
        game.RunFrame();

        var thing = VantrelArchetypes.CreateArchetype(new ArchetypeID(Guid.NewGuid()), new MutableAttributes(attributes));
        var provider = game.Find<ArchetypeRenderProvider>();
        Assert.Equal(expected, provider.GetPrefabForData(thing.Composition!, new VantrelConfiguration(includeGray: true, simpleMode: false))!.Name);
    }
}
