/*
 * Builds small scenes from markup in a headless game and checks how the instantiators copy a
 * template: when the copy is made, whether a second request gives the same one, and where it is
 * placed. Each test has a game of its own, into which the constructor writes the template Thing
 * that the prefab attributes name, and Dispose ends it. The tests then look at the copies, mostly
 * as children of the instantiator's transform.
 */
using vrk.core.binding.instantiation;
using vrk.testing;

namespace vrk.core.tests.binding;

public sealed class InstantiatorTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public InstantiatorTests() => game.Write("Thing", "<Template size='50 50' at='7 0'><Thing/></Template>");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Instantiator_KeepsOneCopy()
    {
        // The empty Object is a sibling for the copy to be put before, and the template lies at 7
        // 0. Without these two, index 0 and a zero position would prove nothing.
        var instantiator = game.Build<TriggeredInstantiator>("<TriggeredInstantiator prefab='Thing' siblingIndex='0'/><Object/>");
        var copy = instantiator.Instantiate<Thing>()!;

        Assert.Same(copy, instantiator.Instantiate<IThing>());
        Assert.Equal((0, Vector3.Zero), (copy.Transform.SiblingIndex, copy.Transform.LocalPosition));

        instantiator.DestroyInstance();
        Assert.False(instantiator.Instantiated);
        Assert.NotSame(copy, instantiator.Instantiate<Thing>());
    }

    [Fact]
    public void PlainInstantiator_CopiesAtOnce() =>
        Assert.Equal(1, game.Build<Instantiator>("<Instantiator prefab='Thing'/>").Transform.ChildCount);

    [Fact]
    public void Copy_IsMadeOnce_AndShownAgain()
    {
        // The event component names no prefab itself; it works through the TriggeredInstantiator
        // beside it on the same object.
        var shown = game.Build<InstantiateOrShowFromEvent>("<InstantiateOrShowFromEvent/><TriggeredInstantiator prefab='Thing'/>");
        shown.Event_DisplayInstance();
        var copy = shown.Transform.GetChild(0).Object;
        copy.SetActive(false);
        shown.Event_DisplayInstance();
        Assert.Equal((1, true), (shown.Transform.ChildCount, copy.ActiveSelf));
    }

    [Fact]
    public void Copy_LivesWhileItsInstantiatorIsEnabled()
    {
        var instantiator = game.Build<InstantiateOnEnable>("<InstantiateOnEnable prefab='Thing'/>");

        instantiator.Enabled = false;
        instantiator.Enabled = true;
        // Off and on happen between two frames. The count waits for a frame because a destroyed
        // object can stay among the children until then.
        game.RunFrame();

        Assert.Equal(1, instantiator.Transform.ChildCount);
    }

    [Fact]
    public void Copy_FillsItsParentIfAsked()
    {
        // The parent is 300 by 200 and the template 50 by 50, so the size of the copy tells
        // whether it was stretched.
        var instantiator = game.Build<RectTransformInstantiator>("<RectTransformInstantiator prefab='Thing' createInAwake='true'/>", "size='300 200'");

        Assert.Equal(new Vector2(300, 200), ((RectTransform)instantiator.Transform.GetChild(0)).Size);
    }

    [Fact]
    public void TypedInstantiator_StandsForItsComponent()
    {
        var instantiator = game.Build<ThingInstantiator>("<ThingInstantiator prefab='Thing' createImmediately='false'/>");
        Assert.False(instantiator.Instantiated);

        // This assignment converts the instantiator to its component, and the conversion makes the
        // copy: there was none on the line before.
        Thing? thing = instantiator;
        Assert.Same(thing, instantiator.Transform.GetChild(0).GetComponent<Thing>());
    }

    [Fact]
    public void MultipleInstantiator_MakesItsCopiesOnce()
    {
        game.ExpectsErrors = true;
        var instantiator = game.Build<MultipleInstantiator>("<MultipleInstantiator prefabs='Thing, none, Thing'/>");

        // The copies were made during the build, so this call is already the second: it gives
        // null, logs the error and adds nothing. Of the three names, none has no template and is
        // passed over without a message, which leaves two children.
        Assert.Null(instantiator.Instantiate());
        Assert.Equal(2, instantiator.Transform.ChildCount);
        Assert.Equal(["Error: Instantiate called multiple times!"], game.Log);
    }

    [Fact]
    public void MissingTemplate_IsNamed()
    {
        game.ExpectsErrors = true;
        var known = game.Build<ResourceInstantiator>("<ResourceInstantiator resourcePath='Thing'/>");
        var unknown = game.Build<LoadAndInstantiateAssetFromPath>("<LoadAndInstantiateAssetFromPath assetPath='none'/>");

        Assert.NotNull(known.Instantiate<Thing>());
        Assert.Null(unknown.Instantiate());
        Assert.Contains("Error: There was no game object asset at path none.", game.Log);
    }

    [Fact]
    public void SimpleInstantiators_MakeAnotherCopyEachTime()
    {
        // The template is inactive, so an active copy shows that activateInstances did its work.
        game.Write("Off", "<Template active='false'/>");
        var simple = game.Build<SimpleInstantiator>("<SimpleInstantiator prototype='Off' activateInstances='true'/>");
        var child = game.Build<ChildPrefabInstantiator>("<ChildPrefabInstantiator childPrefab='Thing'/>");

        simple.Event_Instantiate();
        simple.Event_Instantiate();
        child.Instantiate();
        child.Instantiate<Thing>();

        Assert.All(simple.Transform.Children.ToArray(), static copy => Assert.True(copy.Object.ActiveSelf));
        Assert.Equal((2, 2), (simple.Transform.ChildCount, child.Transform.ChildCount));
    }

    public interface IThing;

    public sealed class Thing : Component, IThing;

    public sealed class ThingInstantiator : TypedInstantiator<Thing>;
}
