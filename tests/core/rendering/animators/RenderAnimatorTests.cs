/*
 * Tests effects that take over the place of a card for as long as they run. An effect is given
 * where its cards were, and in each round it sees where lower layers want them; the modules below
 * it work out a place between the two, or along a drawn way, and it enters the result at its own
 * layer. The tests read that result with GetCards(200), which takes in the effect's layer 128 and
 * the ordinary requester's 0. When the effect ends, the lower layer counts again.
 */
using vrk.core.animation;
using vrk.core.rendering;
using vrk.core.rendering.animators;
using vrk.core.rendering.animators.modules;
using vrk.core.ui.space;
using vrk.testing;

namespace vrk.core.tests.rendering.animators;

/// <summary>A card that was at (1, 0, 0), and which others want at (5, 0, 0) now.</summary>
public sealed class RenderAnimatorTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly DataComposition card = new();
    private readonly RendererManager manager;

    public RenderAnimatorTests()
    {
        game.AddService<CommandExecutor>();
        var place = new SceneObject("Views") { Tag = Finder.TAG };
        place.AddComponent<Unseen>();
        manager = place.AddComponent<RendererManager>();
        // Nobody keeps or disposes this requester. It stays registered for the whole test and asks
        // for (5, 0, 0) at layer 0, below the effects.
        _ = new ObjectlessRenderRequester((cards, requester) => requester.getConfig(cards, card).Transform = at(5), 0);
    }

    public void Dispose() => game.Dispose();

    /// <summary>The way was drawn from (0, 0, 0) to (0, 0, 2) and rises to 1 on its middle; the card's is twice as long and leads to the right.</summary>
    [Theory]
    [InlineData("<AttachCardRootModule/>", 0, 1, 1)]
    [InlineData("<StretchCurveRootModule/><AttachCardRootModule/>", 3, 2, 0)]
    [InlineData("<StretchCurveRootModule stretchHeight='0'/><AttachCardRootModule/>", 3, 1, 0)]
    [InlineData("<PositionBlendRootModule positionStartBlend='1'/><AttachCardRootModule/>", 1, 0, 0)]
    [InlineData("<PositionBlendRootModule positionEndBlend='1'/><AttachCardRootModule/>", 5, 0, 0)]
    [InlineData("<PositionBlendRootModule positionStartBlend='1' positionEndBlend='3'/><AttachCardRootModule/>", 4, 0, 0)]
    [InlineData("<OffsetWithPathRootModule/><AttachCardRootModule/>", 1, 1, 1)]
    [InlineData("", 5, 0, 0)]
    public void Card_IsShownWhereTheModulesPutIt(string modules, float x, float y, float z)
    {
        // Attached alone, the card is at the drawn point (0, 1, 1). Stretching lays the way from 1
        // to 5, so its middle is at x = 3, and the length of 4 instead of 2 doubles the height to
        // 2, unless stretchHeight is 0. Blends of 1 for start and 3 for end weigh the places: (1 *
        // 1 + 3 * 5) / 4 = 4. The offset adds the way to the start: (1, 0, 0) + (0, 1, 1). Without
        // modules the card is where the others want it.
        var effect = begin(
            $"""
            <Object><RenderRoot staticPath='@way'/>{modules}</Object>
            <Object><RenderRootStaticPath id='way' animationEndPoint='0 0 2'/></Object>
            """);
        game.RunFrame();
        // The first frame ran with the way at its beginning, (0, 0, 0). This moves it to the
        // middle, z = 1 of 2, raised by 1, so the modules have to tell the beginning from the
        // current point.
        effect.Object.GetComponentInChildren<RenderRootStaticPath>()!.Transform.Position = new Vector3(0, 1, 1);
        game.RunFrame();
        Assert.True(Vector3.Distance(new Vector3(x, y, z), manager.GetCards(200)[card].Transform.position) < 1e-3f);

        // One frame after the end the effect has no say any more, and the same query gives the
        // place from layer 0.
        effect.SelfDestruct();
        game.RunFrame();
        Assert.Equal(at(5), manager.GetCards(200)[card].Transform);
    }

    [Fact]
    public void Modules_SendTheCardElsewhere_AndLeaveTheSizeOfTheEffect()
    {
        var effect = begin(
            "<Object scale='3 3 3'><RenderRoot/><OverrideEndPointRootModule/><UnscaledEffectRootModule unscaledEffect='@dust'/></Object><Object id='dust' name='dust'/>");
        var root = effect.Object.GetComponentInChildren<OverrideEndPointRootModule>()!;
        // Here no module attaches the card, so it goes to the end point, which is now 7 instead of
        // the 5 from layer 0.
        root.Override = at(7);
        game.RunFrame();
        root.Transform.LocalScale = new Vector3(3);
        game.RunFrame();
        Assert.Equal(at(7), manager.GetCards(200)[card].Transform);
        var dust = game.Find<Transform>("dust");
        // The effect follows the root's place but keeps a world scale of 1, although the root is
        // scaled by 3.
        Assert.Equal((root.Transform.Position, Vector3.One), (dust.Position, dust.LossyScale));
    }

    /// <summary>As one that leaves the match while it is still on its way: it shrinks to nothing.</summary>
    [Fact]
    public void CardThatNobodyElsePlaces_EndsWithoutSize()
    {
        var gone = new DataComposition();
        var effect = game.Build<RenderAnimator>(
            """
            <RenderAnimator layer='128'/>
            <Object><RenderRoot/><RotationBlendRootModule rotationEndBlend='1'/><ScaleBlendRootModule scaleEndBlend='1'/><AttachCardRootModule/></Object>
            """);
        // No requester knows this card, so there is an old place but no new one. The scale is
        // blended wholly to the end, and an end that nobody gives has the size zero.
        effect.Initialize(new() { [gone] = new VisibilityConfiguration { Transform = at(1) } }, [gone]);
        game.RunFrames(2);
        Assert.Equal(Vector3.Zero, manager.GetCards(200)[gone].Transform.scale);
    }

    /// <summary>Also if it is destroyed before.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverWaits_GoesOnWhenTheEffectSaysSo(bool isDestroyed)
    {
        var effect = begin("");
        var wait = effect.Run();
        // Run only returns the command. It starts when executed and must still be waiting after
        // three frames, or the asserts further down would prove nothing.
        CommandUtil.Execute(wait);
        game.RunFrames(3);
        Assert.False(wait.Completed);

        if (isDestroyed)
        {
            // Destruction has to complete the command too, since after it no signal can come and
            // the waiting side would hang forever.
            effect.SelfDestruct();
        }
        else
        {
            effect.GetComponent<AnimationSignal>()!.RaiseSignal("Unblock");
        }

        game.RunFrames(2);
        Assert.True(wait.Completed);
    }

    private static GlobalTransform at(float x) => GlobalTransform.IdentityTransform with { position = new Vector3(x, 0, 0) };

    private RenderAnimator begin(string parts)
    {
        var effect = game.Build<RenderAnimator>("<RenderAnimator layer='128'/>" + parts);
        // The dictionary says where the card was, at 1, and the list says which cards the effect
        // takes over. Initialize has to come before the first frame that a test runs.
        effect.Initialize(new() { [card] = new VisibilityConfiguration { Transform = at(1) } }, [card]);
        return effect;
    }

    /// <summary>Places alone matter here.</summary>
    private sealed class Unseen : Component, IConfigurationFactory, IRenderProvider
    {
        public void PrimeConfigurations()
        {
        }

        public VisibilityConfiguration GetConfiguration() => new();

        public Bounds GetBoundsForData(DataComposition data, VisibilityConfiguration configuration) => default;

        /// <summary>
        /// Nothing is drawn, since the tests read places from the manager and not from views.
        /// </summary>
        public void ApplyDataToRenderers(Dictionary<DataComposition, VisibilityConfiguration> cards)
        {
        }
    }
}
