/*
 * Writes a small Store scene as markup, opens it in a headless game and checks whether an object
 * is still active once a rule beside or inside it has run. The constructor first registers the
 * services and a context object "Run" in draft mode, since the rules look at these when the scene
 * opens. A case then writes the scene, opens it, runs two frames and searches by name among the
 * active objects. A new instance is made for each case, so no case sees another's game.
 */
using vantrel.campaigns;
using vantrel.campaigns.nodes;
using vantrel.cards;
using vantrel.context;
using vantrel.data;
using vrk.core.matchmaking;

namespace vantrel.tests.navigation;

/// <summary>What is part of several screens stays only where it belongs.</summary>
public sealed class BelongingTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public BelongingTests()
    {
        game.AddService<FakeSession>();
        game.AddService<AdvancedCampaignProvider>().Initialize(new Dictionary<CampaignID, DataComposition>
        {
            [AdvancedCampaignProvider.OnboardingCampaignID] = new(new AdvancedCampaignNodeData()),
        });
        game.AddService<MatchmakingProvider>();
        ContextObjectUtil.CreateContextObject("Run").Add(new GameModeData(GameModes.Draft));
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("<EnsureScene activeInScenes='store, profile' objects='@thing'/>", true)]
    [InlineData("<EnsureScene activeInScenes='landing' objects='@thing'/>", false)]
    [InlineData("<EnsureObjectsActiveOnStart objectsToCheck='@thing'/>", true)]
    [InlineData("<VantrelDisableObject target='@thing'/>", true)]
    [InlineData("<Object id='other'><DestroyBasedOnCampaignState/></Object>", true)]
    [InlineData("<Object id='other'><DestroyBasedOnCampaignState destroyIfTutorialFinished='true'/></Object>", false)]
    [InlineData("<Object id='other'><DestroyInGameModeByContext contextName='Run' modesToDestroyIn='forge, draft'/></Object>", false)]
    [InlineData("<Object id='other'><DestroyInGameModeByContext contextName='Run' modesToDestroyIn='forge'/></Object>", true)]
    [InlineData("<Object id='other'><DestroyInGameModeByContext contextName='None' modesToDestroyIn='forge' failSilently='true'/></Object>", true)]
    public void Thing_IsThere_WhereItBelongs(string rule, bool isThere)
    {
        // Thing begins inactive, so where it is expected, the rule must have switched it on:
        // 'store, profile' does so in the Store, while 'landing' leaves it off.
        game.Write("scenes/Store", $"<Scene><Object name='Rules'>{rule}</Object><Object id='thing' name='Thing' active='false'/></Scene>");
        game.Engine.Scenes.Keep(Finder.FindOrThrow<AdvancedCampaignProvider>().Object);
        game.Engine.Scenes.Keep(MatchmakingProvider.Find().Object);
        game.Open("Store");
        game.RunFrames(2);
        // A rule with an object of its own is judged by that object, which begins active. As Run
        // is in draft mode, 'forge, draft' removes it and 'forge' alone doesn't.
        var name = rule.Contains("other") ? "other" : "Thing";
        Assert.Equal(isThere, game.All<Transform>().Exists(node => node.Object.Name == name && node.Object.ActiveInHierarchy));
    }
}
