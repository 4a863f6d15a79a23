/*
 * Tests how cards get onto the screen. In each frame the manager asks its requesters in the order
 * of their layers; they fill one shared dictionary of configurations by card, and the provider
 * then turns each entry into a view copied from a template. GetCards runs the same round on
 * demand, up to a given layer and without what lies above. The tests change requesters, templates
 * or failures, run a frame, and look at the view of one card.
 */
using vrk.core.rendering;
using vrk.core.ui.space;
using vrk.testing;

namespace vrk.core.tests.rendering;

public sealed class RenderingTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly RendererManager manager;
    private readonly ViewMaker views;
    private readonly DataComposition card = new();

    public RenderingTests()
    {
        // None of the requesters below is handed a manager. This object carries the tag of Finder,
        // and its factory and provider are in place before the manager is added.
        var place = new SceneObject("Views") { Tag = Finder.TAG };
        place.AddComponent<Configurations>();
        views = place.AddComponent<ViewMaker>();
        manager = place.AddComponent<RendererManager>();
    }

    /// <summary>
    /// Hidden views don't count, so null means that the card isn't shown. SingleOrDefault throws if
    /// there are two, so each use also checks that the card has no second view.
    /// </summary>
    private SubscriptionProvider? view => game.All<SubscriptionProvider>("Views").SingleOrDefault(view => view.ActiveAndEnabled && view.Data == card);

    public void Dispose() => game.Dispose();

    [Fact]
    public void HigherLayers_HaveTheLastWord_AndSnapshotsEndBelowThem()
    {
        var asked = new List<string>();
        // The requesters are made in another order than their layers, so the order in which they
        // are asked can't come from that. Within layer 0 the order of making does count.
        using var high = request(96, (_, _) => asked.Add("high"));
        using var low = request(-16, (_, _) => asked.Add("low"));
        using var first = request(0, (cards, requester) =>
        {
            asked.Add("first");
            showAt(cards, requester, 1);
        });
        using var second = request(0, (cards, _) =>
        {
            asked.Add("second");
            // The dictionary is passed on from one requester to the next, so a later one sees, and
            // can override, what an earlier one set.
            Assert.Equal(1, cards[card].Transform.position.X);
        });

        // The limit is inclusive: 95 leaves out the requester at 96, while 96 would ask it too.
        // Only one card is in the result, as one requester adds one and the rest only look.
        Assert.Single(manager.GetCards(95));
        Assert.Equal(["low", "first", "second"], asked);
        Assert.Empty(manager.GetCards(-17));

        asked.Clear();
        // A frame asks everybody, the highest layer included, in a fresh round.
        game.RunFrame();
        Assert.Equal(["low", "first", "second", "high"], asked);
    }

    [Fact]
    public void OneThatFails_IsLoggedOnce_AndKeepsNobodyFromBeingShown()
    {
        game.ExpectsErrors = true;
        // This asks for cards while cards are being collected, which throws in every round. Three
        // frames still leave one entry in the log, and the requester after it is asked all the
        // same.
        using var snapshot = request(0, (_, _) => manager.GetCards(0));
        using var good = request(1, (cards, requester) => showAt(cards, requester, 1));

        game.RunFrames(3);

        Assert.NotNull(view);
        Assert.Single(game.Log, entry => entry.Contains("GetCards may not be called during a getCards!"));
    }

    [Fact]
    public void Requesters_ComeAndGoWhileOthersAreAsked()
    {
        ObjectlessRenderRequester? late = null;
        var lateCalls = 0;
        // The assignment happens only once, in the middle of the first round. The new requester
        // isn't asked in that round but in the second, hence one call after two frames.
        using var early = request(0, (_, _) => late ??= request(1, (_, _) => lateCalls++));

        game.RunFrames(2);
        Assert.Equal(1, lateCalls);

        // Layer -1 comes first, so late is disposed in the same round in which its turn would have
        // come, and must not be called any more. Here it is disposed once per frame and once again
        // below, so repeated disposal has to be harmless.
        using var end = request(-1, (_, _) => late!.Dispose());
        game.RunFrames(2);
        late!.Dispose();
        Assert.Equal(1, lateCalls);
    }

    [Fact]
    public void RequesterBelowAnotherManager_IsShownByThat()
    {
        var place = new SceneObject("Question");
        place.AddComponent<Configurations>();
        place.AddComponent<ViewMaker>();
        var own = place.AddComponent<RendererManager>();
        // The requester sits below an object with a manager of its own and goes to that one alone.
        // Otherwise the card would be in both results or only in the outer one.
        var requester = new SceneObject("Card", place.Transform).AddComponent<Shower>();
        requester.Card = card;
        game.RunFrame();
        Assert.Equal((1, 0), (own.GetCards(0).Count, manager.GetCards(0).Count));
    }

    [Fact]
    public void DisabledOrInactiveRequesters_ShowNothing()
    {
        var requester = game.Add<Shower>();
        requester.Card = card;
        game.RunFrame();
        Assert.NotNull(view);

        requester.Enabled = false;
        game.RunFrame();
        Assert.Null(view);

        requester.Enabled = true;
        game.RunFrame();
        Assert.NotNull(view);

        requester.Object.Destroy();
        game.RunFrames(2);
        Assert.Null(view);
    }

    [Fact]
    public void View_StaysTheSameAsLongAsItsTemplateDoes()
    {
        var x = 1f;
        // The lambda captures the variable and not its value, so changing x moves the card in the
        // next frame.
        using var requester = request(0, (cards, requester) => showAt(cards, requester, x));
        game.RunFrame();
        var first = view!;

        x = 2;
        game.RunFrame();
        // Moving a card must keep its view, since a new one would lose whatever state the old one
        // has.
        Assert.Same(first, view);
        Assert.Equal(2, first.Transform.Position.X);

        // Another template can't be applied to an existing view, so the old one is destroyed and a
        // new one takes over the place.
        views.Template = views.Other;
        game.RunFrame();
        Assert.False(first.Exists());
        Assert.Equal(2, view!.Transform.Position.X);

        // The manager has to notice that a view it made was destroyed from outside, and make
        // another.
        view.Object.Destroy();
        game.RunFrame();
        Assert.NotNull(view);

        views.Enabled = false;
        game.RunFrame();
        Assert.Null(view);

        views.Enabled = true;
        game.RunFrame();
        Assert.NotNull(view);
    }

    /// <summary>Neither a missing template nor a setting that fails takes other cards away, and both mend by themselves.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void CardThatFails_IsLeftOutUntilItWorksAgain(bool failsLater)
    {
        game.ExpectsErrors = true;
        var other = new DataComposition();
        using var requester = request(0, (cards, requester) =>
        {
            showAt(cards, requester, 1);
            requester.getConfig(cards, other).Show = true;
        });

        // With this frame the view already exists when its setting starts to fail, and it has to
        // vanish. Without it the template fails before there has ever been a view.
        if (failsLater)
        {
            game.RunFrame();
        }

        (failsLater ? views.FailingSettings : views.FailingTemplates).Add(card);
        game.RunFrames(3);
        Assert.Null(view);
        Assert.Contains(game.All<SubscriptionProvider>("Views"), view => view.ActiveAndEnabled && view.Data == other);
        // The failure recurs in each of the three frames but is logged once. The other card,
        // configured by the same requester, is shown throughout.
        Assert.Single(game.Log, static entry => entry.Contains("broken"));

        views.FailingSettings.Clear();
        views.FailingTemplates.Clear();
        game.RunFrame();
        Assert.NotNull(view);
    }

    private static ObjectlessRenderRequester request(
        int layer, Action<Dictionary<DataComposition, VisibilityConfiguration>, DisposableRenderRequester> callback) => new(callback, layer);

    private void showAt(Dictionary<DataComposition, VisibilityConfiguration> cards, DisposableRenderRequester requester, float x)
    {
        // getConfig puts an entry for the card into the dictionary if there is none. Only the
        // fields set here change, so lower layers keep their say in the others.
        var configuration = requester.getConfig(cards, card);
        configuration.Show = true;
        configuration.Transform = GlobalTransform.IdentityTransform with { position = new Vector3(x, 0, 0) };
    }

    private sealed class Configurations : Component, IConfigurationFactory
    {
        public void PrimeConfigurations()
        {
        }

        public VisibilityConfiguration GetConfiguration() => new();
    }

    private sealed class Shower : RenderRequester
    {
        public DataComposition Card = null!;

        public override int Layer => 0;

        /// <summary>
        /// This runs only while the component is enabled and its object exists, which is what the
        /// test of disabled requesters relies on.
        /// </summary>
        protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards) =>
            setVisibility(cards, Card, GlobalTransform.IdentityTransform, visible: true);
    }

    private sealed class ViewMaker : RenderProvider
    {
        public readonly HashSet<DataComposition> FailingSettings = [];
        public readonly HashSet<DataComposition> FailingTemplates = [];
        public SubscriptionProvider Template = null!;
        public SubscriptionProvider Other = null!;

        /// <summary>
        /// There are two templates so that a test can swap them while views exist.
        /// </summary>
        protected override void OnCreated() =>
            (Template, Other) = (new SceneObject(
                "Template").AddComponent<SubscriptionProvider>(), new SceneObject("Other").AddComponent<SubscriptionProvider>());

        protected override void configureRenderer(VisibilityConfiguration configuration, SubscriptionProvider instance)
        {
            // The instance has its data before it is configured, so the card can be told from the
            // view alone.
            if (FailingSettings.Contains(instance.Data!))
            {
                throw new InvalidOperationException("broken settings");
            }
        }

        protected override SubscriptionProvider getPrefabForData(DataComposition data, VisibilityConfiguration configuration) =>
            FailingTemplates.Contains(data) ? throw new InvalidOperationException("broken template") : Template;
    }
}
