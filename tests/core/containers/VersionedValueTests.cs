/*
 * Checks when versions rise in VersionedModel, VersionedValue and VersionedReference. A model and
 * a reference fold the changes between two reads of Version into one step, while a VersionedValue
 * steps at each change. The last test runs frames to see how often a component watching a model
 * raises its event, with Options as the model and NameWatcher as the component.
 */
using vrk.testing;

namespace vrk.core.tests.containers;

public sealed class VersionedValueTests
{
    [Fact]
    public void ModelOfProperties_StepsOnceForAllChangesBetweenReads()
    {
        var model = new Options();
        Assert.Equal(1ul, model.Version);

        model.Volume.Value = float.NaN;
        model.Name.Value = "x";
        Assert.Equal(2ul, model.Version);

        // Neither write is a change, though == on floats would call NaN different from itself and
        // the string is a new object with the same text. Values must be compared by Equals.
        model.Volume.Value = float.NaN;
        model.Name.Value = new string('x', 1);
        Assert.Equal(2ul, model.Version);
    }

    [Fact]
    public void VersionedValue_StepsAtOnceWithEachRealChange()
    {
        // Writing 0 over the default 0 is no change, so the version is still 0.
        var value = new VersionedValue<int> { Value = 0 };
        Assert.Equal(0ul, value.Version);

        value.Value = 1;
        value.Value = 1;
        value.Value = 0;

        // The steps are 0 to 1 and 1 back to 0; the repeated 1 adds none.
        Assert.Equal(2ul, value.Version);
    }

    [Fact]
    public void VersionedReference_FoldsChanges()
    {
        var reference = new VersionedReference<string>("a") { Reference = "a" };
        Assert.Equal(1ul, reference.Version);

        reference.Reference = "b";
        reference.Reference = null;

        Assert.Equal(2ul, reference.Version);
    }

    [Fact]
    public void Event_IsRaisedOncePerFrameWithChangesWhileEnabled()
    {
        using var game = new HeadlessGame();
        var watcher = game.Add<NameWatcher>();
        var raised = 0;
        watcher.onVersionChanged!.AddListener(() => raised++);
        game.RunFrame();
        Assert.Equal(0, raised);

        watcher.Options.Name.Value = "a";
        watcher.Options.Volume.Value = 1;
        // One of the two frames raises the event for both changes, and the other finds nothing
        // new.
        game.RunFrames(2);
        Assert.Equal(1, raised);

        // A change made while the component is disabled is not made up for once it is enabled
        // again.
        watcher.Enabled = false;
        watcher.Options.Name.Value = "b";
        watcher.Enabled = true;
        game.RunFrame();
        Assert.Equal(1, raised);
    }

    private sealed class Options : VersionedModel
    {
        public readonly VersionedProperty<string?> Name;
        public readonly VersionedProperty<float> Volume;

        public Options()
        {
            // Each property gets markDirty, through which a write to it reaches the version of the
            // model.
            Name = new VersionedProperty<string?>(markDirty);
            Volume = new VersionedProperty<float>(markDirty);
        }
    }

    private sealed class NameWatcher : EventsForVersionedModelChange<Options>
    {
        public readonly Options Options = new();

        public override IVersionedModel Model => Options;
    }
}
