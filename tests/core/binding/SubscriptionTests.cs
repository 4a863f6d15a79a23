/*
 * Checks how subscribers get the data of a SubscriptionProvider above them, follow its changes and
 * let go of it. The constructor gives the provider a composition with one Counter, and addView
 * puts a CounterView on a child object, which notes each step of its life in Steps. Setting
 * provider.Data reaches started views at once, whereas Counter.Raise only marks the model as
 * changed, to be rendered in a later frame. Tests that care only about later steps run a frame
 * first and then clear Steps.
 */
using vrk.core.input.presses;
using vrk.testing;

namespace vrk.core.tests.binding;

public sealed class SubscriptionTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly SubscriptionProvider provider;
    private readonly Counter counter = new();

    public SubscriptionTests()
    {
        provider = game.Add<SubscriptionProvider>("screen");
        provider.Data = new DataComposition(counter);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ViewThatComesAfterItsData_GetsItOnceItHasStarted()
    {
        // This frame passes before the view exists, so the data is older than the view. The view
        // must still start first, and then get data, model and first rendering within one frame.
        game.RunFrame();
        var view = addView();
        game.RunFrame();

        Assert.Equal(["start", "data", "model", "0"], view.Steps);
    }

    [Fact]
    public void View_RendersOnceForEachFrameWithChanges()
    {
        var view = addView();
        game.RunFrame();
        view.Steps.Clear();

        counter.Raise();
        counter.Raise();
        // Two changes before the first frame make one rendering, with the value 2; the other two
        // frames must add none.
        game.RunFrames(3);

        Assert.Equal(["2"], view.Steps);
    }

    [Fact]
    public void ReenabledView_RendersAgain()
    {
        var view = addView();
        game.RunFrame();
        view.Steps.Clear();

        view.SetActive(false);
        // The change falls into the time when the view is off. It is not lost: the view renders
        // the 1 after it is turned on, and only once in two frames.
        counter.Raise();
        game.RunFrame();
        Assert.Empty(view.Steps);

        view.SetActive(true);
        game.RunFrames(2);
        Assert.Equal(["1"], view.Steps);
    }

    [Fact]
    public void NewData_ReachesAllViewsInOrder_DisabledOnesToo()
    {
        var first = addView();
        var second = addView();
        game.RunFrame();
        // Only the component is disabled here, not its object, and it must get new data all the
        // same.
        first.Enabled = false;
        first.Steps.Clear();
        second.Steps.Clear();

        // Assigning the composition that is already there must not tell the views anything.
        provider.Data = provider.Data;
        Assert.Empty(second.Steps);

        // No frame runs before the asserts, so data, model and rendering all have to happen inside
        // this assignment.
        provider.Data = new DataComposition(new Counter());
        Assert.Equal(["data", "model", "0"], first.Steps);
        Assert.Equal(first.Steps, second.Steps);
    }

    [Fact]
    public void DataWithoutTheModel_LeavesTheOldOne()
    {
        var view = addView();
        game.RunFrame();
        view.Steps.Clear();

        // A composition without a Counter has nothing to replace the model with, so the view takes
        // the new Data, keeps its Model and runs dataChanged alone.
        var empty = new DataComposition();
        provider.Data = empty;

        Assert.Same(counter, view.Model);
        Assert.Same(empty, view.Data);
        Assert.Equal(["data"], view.Steps);
    }

    [Fact]
    public void LosingTheData_IsAnErrorAndLeavesTheViewsAsTheyAre()
    {
        game.ExpectsErrors = true;
        var view = addView();
        game.RunFrame();

        provider.Data = null;

        Assert.Contains("Error: SubscriptionProvider.Data set to null!", game.Log);
        Assert.Same(counter, view.Model);
    }

    [Fact]
    public void ViewThatFails_DoesNotKeepTheDataFromOthers()
    {
        game.ExpectsErrors = true;
        // The failing view is added first, so that its exception comes before the other view's
        // turn if views are told in the order of their arrival.
        provider.Object.AddComponent<FailingView>();
        var view = addView();
        game.RunFrame();
        view.Steps.Clear();

        provider.Data = new DataComposition(new Counter());

        Assert.Contains("model", view.Steps);
    }

    [Fact]
    public void ViewThatFailsInEachFrame_DoesNotKeepOthersFromFollowingTheirData()
    {
        game.ExpectsErrors = true;
        provider.Object.AddComponent<StuckView>();
        var view = addView();
        game.RunFrame();
        view.Steps.Clear();

        // StuckView throws from its update in the same frame in which the other view has to render
        // this change.
        counter.Raise();
        game.RunFrame();

        Assert.Equal(["1"], view.Steps);
        Assert.Contains("Exception: InvalidOperationException: stuck", game.Log);
    }

    [Fact]
    public void ViewOutsideOfAnyProvider_SaysSo()
    {
        game.ExpectsErrors = true;
        game.Add<CounterView>("lost");
        game.RunFrame();

        Assert.Contains(
            "Exception: InvalidOperationException: Subscriber of type CounterView on lost found no provider.", game.Log);
    }

    [Fact]
    public void DestroyedView_IsForgotten()
    {
        var view = addView();
        game.RunFrame();
        view.Object.Destroy();
        // Destroy takes effect with the frame, and the view then notes its end. Clearing Steps
        // before this frame would leave that note in the list and fail the last assert.
        game.RunFrame();
        view.Steps.Clear();

        provider.Data = new DataComposition(new Counter());
        game.RunFrame();

        Assert.Empty(view.Steps);
    }

    [Fact]
    public void QuittingGame_SparesViewsTheirLastSteps()
    {
        var view = addView();
        game.RunFrame();
        // The quit is announced to the view by hand, and DestroyNow needs no frame; onDestroy must
        // then be left out.
        view.HandleApplicationQuit();
        view.Object.DestroyNow();

        Assert.DoesNotContain("end", view.Steps);
    }

    [Fact]
    public void Pointer_FindsTheDataOfWhatItHits()
    {
        // The part has no provider of its own and finds the data through its parent, while the
        // stray object has no parent to ask.
        var part = new SceneObject("part", provider.Transform).Transform;
        var stray = new SceneObject("stray").Transform;

        Assert.Same(counter, hit(part).GetDataFromHit<Counter>());
        // A filter that refuses everything gives null, just as a hit outside of any provider or no
        // hit at all does.
        Assert.Null(hit(part).GetDataFromHit<Counter>(static _ => false));
        Assert.Null(hit(stray).GetDataFromHit<Counter>());
        Assert.Null(default(InputHit?).GetDataFromHit<Counter>());

        static InputHit? hit(Transform nearest) => new InputHit(default, [nearest]);
    }

    private CounterView addView() => game.Add<CounterView>(parent: provider.Transform);

    private sealed class StuckView : Subscriber
    {
        protected override void update() => throw new InvalidOperationException("stuck");
    }

    private sealed class FailingView : Subscriber
    {
        protected override void dataChanged() => throw new InvalidOperationException("broken");
    }
}
