using vrk.core.binding.instantiation;
using vrk.testing;

namespace vrk.core.tests.binding;

public sealed class InstantiatorTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public InstantiatorTests() => write("Thing", "<Template size='50 50' at='7 0'><Thing/></Template>");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Instantiator_KeepsOneCopy()
    {
        var instantiator = load<TriggeredInstantiator>("<TriggeredInstantiator prefab='Thing' siblingIndex='0'/><Object/>");
        var copy = instantiator.Instantiate<Thing>()!;

        Assert.Same(copy, instantiator.Instantiate<IThing>());
        Assert.Equal((0, Vector3.Zero), (copy.Transform.SiblingIndex, copy.Transform.LocalPosition));

        instantiator.DestroyInstance();
        Assert.False(instantiator.Instantiated);
        Assert.NotSame(copy, instantiator.Instantiate<Thing>());
    }

    [Fact]
    public void Copy_LivesWhileItsInstantiatorIsEnabled()
    {
        var instantiator = load<InstantiateOnEnable>("<InstantiateOnEnable prefab='Thing'/>");

        instantiator.Enabled = false;
        instantiator.Enabled = true;
        game.RunFrame();

        Assert.Equal(1, instantiator.Transform.ChildCount);
    }

    [Fact]
    public void Copy_FillsItsParentIfAsked()
    {
        var instantiator = load<RectTransformInstantiator>("<RectTransformInstantiator prefab='Thing' createInAwake='true'/>", "size='300 200'");

        Assert.Equal(new Vector2(300, 200), ((RectTransform)instantiator.Transform.GetChild(0)).Size);
    }

    [Fact]
    public void TypedInstantiator_StandsForItsComponent()
    {
        var instantiator = load<ThingInstantiator>("<ThingInstantiator prefab='Thing' createImmediately='false'/>");
        Assert.False(instantiator.Instantiated);

        Thing? thing = instantiator;
        Assert.Same(thing, instantiator.Transform.GetChild(0).GetComponent<Thing>());
    }

    [Fact]
    public void MultipleInstantiator_MakesItsCopiesOnce()
    {
        game.ExpectsErrors = true;
        var instantiator = load<MultipleInstantiator>("<MultipleInstantiator prefabs='Thing, none, Thing'/>");

        Assert.Null(instantiator.Instantiate());
        Assert.Equal(2, instantiator.Transform.ChildCount);
        Assert.Equal(["Error: Instantiate called multiple times!"], game.Log);
    }

    [Fact]
    public void MissingTemplate_IsNamed()
    {
        game.ExpectsErrors = true;
        var known = load<ResourceInstantiator>("<ResourceInstantiator resourcePath='Thing'/>");
        var unknown = load<LoadAndInstantiateAssetFromPath>("<LoadAndInstantiateAssetFromPath assetPath='none'/>");

        Assert.NotNull(known.Instantiate<Thing>());
        Assert.Null(unknown.Instantiate());
        Assert.Contains("Error: There was no game object asset at path none.", game.Log);
    }

    [Fact]
    public void SimpleInstantiators_MakeAnotherCopyEachTime()
    {
        write("Off", "<Template active='false'/>");
        var simple = load<SimpleInstantiator>("<SimpleInstantiator prototype='Off' activateInstances='true'/>");
        var child = load<ChildPrefabInstantiator>("<ChildPrefabInstantiator childPrefab='Thing'/>");

        simple.Event_Instantiate();
        simple.Event_Instantiate();
        child.Instantiate();
        child.Instantiate<Thing>();

        Assert.All(simple.Transform.Children.ToArray(), static copy => Assert.True(copy.Object.ActiveSelf));
        Assert.Equal((2, 2), (simple.Transform.ChildCount, child.Transform.ChildCount));
    }

    private T load<T>(string components, string settings = "")
        where T : Component
    {
        write(typeof(T).Name, $"<Template {settings}>{components}</Template>");
        return game.Engine.Resources.Load<T>(typeof(T).Name)!.Copy();
    }

    private void write(string name, string text) => File.WriteAllText(Path.Combine(game.Host.ContentFolder, name + ".xml"), text);

    public interface IThing;

    public sealed class Thing : Component, IThing;

    public sealed class ThingInstantiator : TypedInstantiator<Thing>;
}
