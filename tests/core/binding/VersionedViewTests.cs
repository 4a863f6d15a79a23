/*
 * Checks when a versioned view renders a model that is set on it directly, without a provider. The
 * model counts its changes, and the view renders in a frame only if there was one since its last
 * rendering. LengthView notes the length of its list each time, ValueView just the number of
 * renderings.
 */
using vrk.testing;

namespace vrk.core.tests.binding;

public sealed class VersionedViewTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void View_RendersItsModelInItsFrames_OnlyWhenItChanged()
    {
        var view = game.Add<LengthView>();
        view.Model = [1];
        Assert.Empty(view.Rendered);

        game.RunFrames(2);
        Assert.Equal([1], view.Rendered);

        view.Model.Add(2);
        game.RunFrames(2);
        Assert.Equal([1, 2], view.Rendered);
    }

    [Fact]
    public void ViewThatWasOff_ShowsWhatChangedMeanwhileAtOnce()
    {
        var view = game.Add<LengthView>();
        view.Model = [];
        game.RunFrame();
        view.SetActive(false);
        view.Model.Add(1);
        game.RunFrame();

        // No frame follows, so the 1 must be rendered while the view is turned on; the 0 before it
        // comes from the first frame, with the list still empty.
        view.SetActive(true);

        Assert.Equal([0, 1], view.Rendered);
    }

    [Fact]
    public void ModelThatHasNeverChanged_IsNotRendered()
    {
        var view = game.Add<ValueView>();
        // Unlike the empty list above, a value that was never set is not rendered at all.
        view.Model = new VersionedValue<int>();
        game.RunFrame();
        Assert.Equal(0, view.Renders);

        view.Model.Value = 1;
        game.RunFrame();
        Assert.Equal(1, view.Renders);
    }

    private sealed class LengthView : VersionedView<VersionedList<int>>
    {
        public List<int> Rendered { get; } = [];

        protected override void dirtyUpdate() => Rendered.Add(Model!.Count);
    }

    private sealed class ValueView : VersionedView<VersionedValue<int>>
    {
        public int Renders { get; private set; }

        protected override void dirtyUpdate() => Renders++;
    }
}
