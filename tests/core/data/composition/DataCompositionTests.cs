/*
 * Checks how a DataComposition finds its components by type, who owns them and what its two kinds
 * of clone share. A component belongs to the composition that it was first added to, and lookups
 * search in the order of adding. The last test covers SelectedData, which reports a selected
 * composition by event and version.
 */
using vrk.core.data;
using vrk.core.tests.binding;
using vrk.testing;

namespace vrk.core.tests.data.composition;

public sealed class DataCompositionTests
{
    [Fact]
    public void FirstMatch_Counts()
    {
        var first = new Counter();
        var data = new DataComposition(new Counted(), first, new Counter());

        Assert.Same(first, data.GetOne<Counter>());
        // A base type matches too, so the Counted at the front wins here.
        Assert.Same(data[0], data.GetOne<VersionedDataComponent>());
        Assert.Equal(2, data.GetMany<Counter>().Length);
        Assert.Null(data.TryGetOne<SelectedData>());
        Assert.Equal(
            $"Could not Get {typeof(SelectedData).FullName}",
            Assert.Throws<InvalidOperationException>(() => data.GetOne<SelectedData>()).Message);
    }

    [Fact]
    public void Component_BelongsToOneDataObjectForGood()
    {
        var component = new Counter();
        var data = new DataComposition(component);
        var other = new DataComposition();

        Assert.Throws<InvalidOperationException>(() => other.Add(component));
        // The refused component must not be left behind in the second composition.
        Assert.False(other.Has<Counter>());
        Assert.Same(data, component.Composition);
        Assert.Equal("Component not attached.", Assert.Throws<InvalidOperationException>(() => new Counter().GetOne<Counter>()).Message);
    }

    [Fact]
    public void Clone_HasComponentsOfItsOwn_AShallowOneTheSame()
    {
        var data = new DataComposition(new Counter());
        var clone = data.Clone();
        var shallow = data.ShallowClone();

        // A clone has components of its own, which name it as their composition, so adding to it
        // leaves the source as it was.
        clone.Add(new Counted());
        Assert.False(data.Has<Counted>());
        Assert.Same(clone, clone[0].Composition);

        // A shallow clone shares the components with its source: what is added to it appears in
        // data, and data is what the component names as its composition.
        var added = shallow.Add(new Counted());
        Assert.True(data.Has<Counted>());
        Assert.Same(data, added.Composition);
    }

    [Fact]
    public void MissingComponent_IsLoggedAndPassedOver()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        // The null is logged and skipped, so the components after it are still added.
        var data = new DataComposition(new Counter(), null, new Counted());

        Assert.Equal(2, data.Count());
        Assert.Equal(["Error: Attempt to add a null component"], game.Log);
    }

    [Fact]
    public void Selection_TellsOnlyRealChanges()
    {
        var selection = new SelectedData();
        var told = new List<DataComposition?>();
        selection.OnSelectionChanged += told.Add;
        var data = new DataComposition();

        selection.Selected = data;
        // Selecting the same object again raises no event and no version.
        selection.Selected = data;

        Assert.Equal([data], told);
        Assert.Equal(2ul, selection.Version);
    }

    private sealed class Counted : VersionedDataComponent;
}
