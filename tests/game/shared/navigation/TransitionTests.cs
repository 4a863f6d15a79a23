/*
 * Drives scene changes from start to end: outro, load, intro, and the lock on input and the mutex
 * that hold meanwhile. The constructor writes small scenes that all carry the same blocking
 * animation, sets up the services and opens Landing. A test then starts a command, runs frames,
 * and calls unblock wherever an animation holds the transition up. What is loaded, whether input
 * is locked and what the mutex says are compared at the end, since a transition that leaves either
 * behind would stop the next one.
 */
using System.Collections;
using vantrel.animation;
using vantrel.campaigns;
using vantrel.context;
using vantrel.navigation;
using vantrel.store;
using vrk.core.account;
using vrk.core.input.modules;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.tests.navigation;

public sealed class TransitionTests : IDisposable
{
    /// <summary>
    /// Serves as a product in the store links and as a campaign in the campaign link; both need a
    /// well-formed ID.
    /// </summary>
    private const string product = "3b0f6f0e-6a55-4c55-9d0b-0d1f2f3c4b5a";

    private readonly HeadlessGame game = new();
    private readonly TransitionMutex mutex;

    public TransitionTests()
    {
        // Every screen gets animations for both contexts, so whether one plays is decided by the
        // transition and not by the scene. Events is left out on purpose of this list: tests use
        // it as the screen that cannot be loaded.
        foreach (var screen in (string[])["Landing", "Store", "Rewards", "Tournaments", "Playmat", "Curtain", "MatchQueue", "CampaignSelect"])
        {
            game.Write(
                $"scenes/{screen}",
                """
                <Scene>
                  <Object tag='ContextualBlockingAnimations'>
                    <BlockingAnimation id='a'/>
                    <ContextualBlockingAnimations><AnimsByContext>
                      <AnimationsByContext context='GenericOutroContext' animation='@a'/><AnimationsByContext context='GenericIntroContext' animation='@a'/>
                    </AnimsByContext></ContextualBlockingAnimations>
                  </Object>
                </Scene>
                """);
        }

        game.AddEvents();
        game.AddService<CommandExecutor>();
        game.AddService<AccountProvider>();
        game.AddService<SceneChangeEndorser>();
        game.AddService<GoToScene>();
        game.AddService<FakeSession>();
        game.AddService<StoreProvider>();
        mutex = game.AddService<TransitionMutex>();

        // Keeps the objects made so far, services included, when scenes are replaced. This has to
        // come before Landing is loaded, or Landing's own objects would be kept too.
        foreach (var root in game.Engine.Scenes.AllRoots())
        {
            game.Engine.Scenes.Keep(root);
        }

        game.Engine.Scenes.Load("Landing");
        game.RunFrame();
    }

    /// <summary>
    /// Joins the names of all loaded scenes, so being equal to one name also proves that no second
    /// scene is left beside it.
    /// </summary>
    private string shown => string.Join(" beside ", game.Engine.Scenes.All.ToArray().Select(static scene => scene.Name));

    /// <summary>
    /// Throws when there is no current event system or its module is of another type, so the events
    /// must have been added first.
    /// </summary>
    private bool isLocked => ((CompositeInputModule)EventSystem.Current!.Module!).IsLocked;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The outro depends on both ends of the way: Landing plays one towards Rewards but none
    /// towards Store or MatchQueue.
    /// </summary>
    [Theory]
    [InlineData(VtrScenes.Landing, VtrScenes.Store, false, false)]
    [InlineData(VtrScenes.Landing, VtrScenes.Rewards, true, false)]
    [InlineData(VtrScenes.Rewards, VtrScenes.Landing, false, true)]
    [InlineData(VtrScenes.Landing, VtrScenes.Tournaments, true, true)]
    [InlineData(VtrScenes.Tournaments, VtrScenes.Landing, true, true)]
    [InlineData(VtrScenes.Playmat, VtrScenes.Landing, true, true)]
    [InlineData(VtrScenes.Landing, VtrScenes.MatchQueue, false, true)]
    public void SomeScreens_ComeAndGoWithAnimations(VtrScenes from, VtrScenes to, bool hasOutro, bool hasIntro)
    {
        game.Open($"{from}");
        var transition = start(new SceneTransition(to));
        game.RunFrames(5);
        // Five frames are enough to leave when nothing blocks; with an outro the old screen must
        // still be there, because nobody has released its animation.
        Assert.Equal(hasOutro, shown == $"{from}");

        if (hasOutro)
        {
            unblock();
        }

        game.RunUntil(() => shown == $"{to}");
        // Gives a transition without an intro time to finish, and shows that one with an intro
        // stays open.
        game.RunFrames(5);
        // The three must agree: while an intro plays, the command is unfinished, input is locked
        // and the mutex is held; without one, all are over.
        Assert.Equal((hasIntro, hasIntro, hasIntro), (!transition.Completed, isLocked, mutex.Transitioning));
        unblock();
        game.RunUntil(() => transition.Completed);
        Assert.Equal((false, VtrScenes.NONE), (isLocked, mutex.TransitioningTo));
    }

    [Fact]
    public void TwoPressesAtOnce_LeadToOneScreen()
    {
        game.Find<GoToScene>().Go("Store");
        // Comes while the first change is under way and is dropped, not queued: ten frames later
        // Store is shown and the mutex is free.
        game.Find<GoToScene>().Go("MatchQueue");
        game.RunFrames(10);
        Assert.Equal(("Store", false), (shown, mutex.Transitioning));

        game.Find<GoToScene>().Go("Landing");
        game.Find<GoToScene>().Go("Nowhere");
        game.RunFrames(10);
        Assert.Equal("Landing", shown);
    }

    /// <summary>The player stays, sees the screen again that had gone already, and can leave it another way. Behind a match nothing is left to see.</summary>
    [Theory]
    [InlineData("Landing", "Landing")]
    [InlineData("Playmat", "Landing")]
    public void ScreenThatCannotBeHad_LeavesThePlayerWhereTheyCanGoOn(string from, string to)
    {
        game.ExpectsErrors = true;
        game.Open(from);
        var transition = start(new SceneTransition(VtrScenes.Events));

        // Releases animations at every check, because the outro and the intro of the screen that
        // returns come at moments the test does not know.
        game.RunUntil(() =>
        {
            unblock();
            return transition.Completed;
        });

        Assert.Equal((to, false, false), (shown, isLocked, mutex.Transitioning));
        // A further change works only if the failed one gave back the mutex.
        start(new SceneTransition(VtrScenes.Store));
        game.RunUntil(() => shown == "Store");
    }

    /// <summary>At any moment of the load, and both at once. The number of a frame tells when; 0 is before the first.</summary>
    [Theory]
    [InlineData(-1, -1, "Landing")]
    [InlineData(0, -1, "MatchQueue")]
    [InlineData(5, -1, "MatchQueue")]
    [InlineData(-1, 0, "Landing")]
    [InlineData(-1, 5, "Landing")]
    [InlineData(0, 0, "Landing")]
    [InlineData(0, 1, "Landing")]
    [InlineData(0, 2, "MatchQueue")]
    [InlineData(5, 5, "Landing")]
    [InlineData(5, 6, "Landing")]
    public void ScreenBesideTheOthers_TakesOverOrGoes(int confirmedIn, int cancelledIn, string expected)
    {
        // Kept in a variable of its own type, because start returns a plain Command without the
        // calls to confirm and cancel.
        var transition = new AdditiveSceneTransition(VtrScenes.MatchQueue);
        start(transition);

        // Both calls come before the frame runs, confirmation first. With 0 and 1 the cancellation
        // still wins, with 0 and 2 it comes too late; with 5 and 6 it wins again. A value of -1
        // matches no frame, so that call is left out.
        for (var frame = 0; frame < 30; frame++)
        {
            if (frame == confirmedIn)
            {
                transition.ConfirmTransition();
            }

            if (frame == cancelledIn)
            {
                transition.CancelTransition();
            }

            game.RunFrame();
        }

        // With neither call the load is over, yet the new scene is not counted among the loaded
        // ones: it waits for a decision.
        Assert.Equal((expected, false), (shown, transition.IsLoading));
        Assert.Equal(confirmedIn >= 0 || cancelledIn >= 0, transition.Completed);
        // The mutex is held as long as the screen waits to be confirmed or cancelled, so a caller
        // that does neither blocks other transitions.
        Assert.Equal(!transition.Completed, mutex.Transitioning);
    }

    [Fact]
    public void ScreenBesideTheOthers_ThatCannotBeHad_IsNotWaitedFor()
    {
        game.ExpectsErrors = true;
        var transition = new AdditiveSceneTransition(VtrScenes.Events);
        start(transition);
        // No confirmation or cancellation follows; the failure alone must complete the command.
        game.RunFrames(5);
        Assert.Equal((true, false, "Landing"), (transition.Completed, transition.IsLoading, shown));
    }

    [Theory]
    [InlineData(true, "Landing")]
    [InlineData(false, "Store")]
    public void Screen_IsAskedBeforeThePlayerLeaves(bool denies, string expected)
    {
        var handler = game.Add<Handler>();
        game.RunFrame();
        game.Find<GoToScene>().Go("Store");
        game.RunFrames(10);
        // The handler has not decided yet, and the change waits for it however many frames pass.
        Assert.Equal("Landing", shown);

        handler.Decides = true;
        handler.Denies = denies;
        game.RunFrames(10);
        Assert.Equal(expected, shown);
    }

    /// <summary>
    /// An interruption ends a running flow through its finally block. One that comes before the
    /// start completes the command without running any of its body, hence the empty trace.
    /// </summary>
    [Fact]
    public void ScreenFlow_EndsWhenSomethingMoreUrgentComes()
    {
        var flow = new Flow();
        CommandUtil.Execute(flow);
        game.RunFrames(3);
        flow.Interrupt();
        game.RunFrame();
        Assert.Equal((true, "begun left"), (flow.Completed, flow.Trace));

        var late = new Flow();
        late.Interrupt();
        CommandUtil.Execute(late);
        Assert.Equal((true, ""), (late.Completed, late.Trace));
    }

    /// <summary>
    /// A context can name a section, or a section with a category, as CommunityPromos does. An
    /// unknown one leads to Main, and a product that is empty or no valid ID gives none.
    /// </summary>
    [Theory]
    [InlineData("Gems", product, "Gems", null, product)]
    [InlineData("CommunityPromos", "", "Community", "CommunityPromo", null)]
    [InlineData("Elsewhere", "no product", "Main", null, null)]
    public void Link_LeadsToAPartOfTheStore(string context, string productID, string section, string? category, string? shown)
    {
        var store = game.Find<StoreProvider>();
        // Starts from another category, so the expected one can only come from the link.
        store.ChangeCategory("Packs");
        start(VtrScenesUtil.GetGoToSceneCommand(VtrScenes.Store, context, productID));
        // The parameter hides the property of the same name, hence "this".
        game.RunUntil(() => this.shown == "Store");
        Assert.Equal((section, category, shown), (store.Section, store.Category, store.InitialProduct?.ToString()));
    }

    [Fact]
    public void Link_LeadsToACampaign_WhichIsKnownUntilThePlayerLeaves()
    {
        start(VtrScenesUtil.GetGoToSceneCommand(VtrScenes.CampaignSelect, productID: product));
        game.RunUntil(() => shown == "CampaignSelect");
        game.RunFrames(5);
        // The campaign is still known several frames after arrival, so the screen has time to read
        // it.
        Assert.Equal(product, campaign()?.ToString());

        game.Find<GoToScene>().Go("Landing");
        game.RunFrames(10);
        Assert.Null(campaign());

        // Looks the context up anew at each call and gives null when it is gone, which is what the
        // second check relies on.
        static CampaignID? campaign() =>
            ContextObjectUtil.GetContextObjectByComponent<CampaignSelectContext>(CreateCampaignSelectContext.CampaignSelectContextName)?.CampaignID;
    }

    [Fact]
    public void ProductPreviewer_OpensForAKindOfProduct()
    {
        // Both objects begin inactive and each event switches on its own, so the result shows
        // which event was raised and that the other was not.
        game.Write(
            "scenes/ProductPreviewer",
            """
            <Scene>
              <Object tag='FastFind'><ProductPreviewerEventsFromType onTotem='@totem.SetActive(true)' onAvatar='@avatar.SetActive(true)'/></Object>
              <Object id='totem' active='false'/><Object id='avatar' active='false'/>
            </Scene>
            """);
        start(new GoToProductPreviewer(GoToProductPreviewer.ProductType.Avatar));
        game.RunUntil(() => shown == "ProductPreviewer");
        game.RunFrames(5);
        Assert.Equal((false, true), (game.Find<Transform>("totem").Object.ActiveSelf, game.Find<Transform>("avatar").Object.ActiveSelf));
    }

    /// <summary>
    /// Hands the command back, so a test can start it and watch Completed in one expression.
    /// </summary>
    private static Command start(Command transition)
    {
        CommandUtil.Execute(transition);
        return transition;
    }

    /// <summary>
    /// The blocking animations do not end by themselves here; this releases those that exist at the
    /// moment, and later ones need another call.
    /// </summary>
    private void unblock() => game.All<BlockingAnimation>().ForEach(static animation => animation.UnblockAnimation());

    private sealed class Handler : SceneChangeHandler
    {
        public bool Decides { get; set; }

        public bool Denies { get; set; }

        /// <summary>
        /// Holds the request until Decides is set and only then reads Denies, so a test may set
        /// both in either order before the next frame.
        /// </summary>
        protected override IEnumerator handle(SceneChangeRequest request)
        {
            yield return Pause.Until(() => Decides);
            request.Denied = Denies;
        }
    }

    private sealed class Flow : InterruptableScreenFlowCommand
    {
        public string Trace { get; private set; } = "";

        protected override IEnumerator innerExecute()
        {
            Trace += "begun";

            // The pause is far longer than any test runs, so " left" in the trace can come only
            // from an interruption.
            try
            {
                yield return Pause.Seconds(100);
            }
            finally
            {
                Trace += " left";
            }
        }
    }
}
