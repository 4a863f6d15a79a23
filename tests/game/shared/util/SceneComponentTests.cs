/*
 * Builds small scenes from XML templates and checks how the game's components react to events,
 * data, server messages and contexts. Each test writes its templates into the game's content
 * folder through load or write, gets a copy of the loaded object and runs frames where a component
 * needs them to react. Results are read from the components, or from an EventLog that the template
 * binds to their events. Server and KnownArchetypes stand in for services and are added, with
 * Finder.TAG, before the template that needs them is loaded.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.data;
using vantrel.ui;
using vantrel.ui.circuits;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.commands;
using vrk.core.data.composition;
using vrk.core.services;
using vrk.core.switchboard;
using vrk.core.ui.lists;
using vrk.core.ui.space;
using vrk.core.util;
using vrk.core.zarnServer;
using vrk.engine.ui;
using vrk.testing;

namespace vantrel.tests.util;

public sealed class SceneComponentTests : IDisposable
{
    private readonly HeadlessGame game = new();

    /// <summary>
    /// The game is made without content, so its content folder holds only what a test writes.
    /// </summary>
    public SceneComponentTests() => game.Add<CommandExecutor>().Object.Tag = Finder.TAG;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_ChooseOneEventEach()
    {
        var events = load<StringEvents>(
            """
            <StringEvents><events>
              <StringEventMapping key="a" onEvent="@log.Take(1)" offEvent="@log.Take(-1)"/>
              <StringEventMapping key="b" onEvent="@log.Take(2)" offEvent="@log.Take(-2)"/>
              <StringEventMapping key="a" onEvent="@log.Take(3)" offEvent="@log.Take(-3)"/>
            </events></StringEvents><EventLog id="log"/>
            """);

        events.FireEvents("a");

        // Each mapping fires one of its two events, in the order of the template: both "a"
        // mappings match and give 1 and 3, while "b" doesn't and gives its offEvent, -2.
        Assert.Equal([1, -2, 3], events.GetComponent<EventLog>()!.Numbers);
    }

    [Fact]
    public void EndOfFrame_IsReportedOnce()
    {
        var circuit = load<EventAtEndOfFrameCircuit>("<EventAtEndOfFrameCircuit onEndOfFrame='@log.Take(1)'/><EventLog id='log'/>");

        circuit.Input_BeginEndOfFrameWait();
        circuit.Input_BeginEndOfFrameWait();
        Assert.Empty(circuit.GetComponent<EventLog>()!.Numbers);

        // One frame more than the wait needs would show a second report, should the second call
        // have started a wait of its own.
        game.RunFrames(2);
        Assert.Equal([1], circuit.GetComponent<EventLog>()!.Numbers);
    }

    [Fact]
    public void ListSize_IsReportedWheneverTheListChanges()
    {
        var list = new FixedList();
        var report = load<ReportDataListSize>("<SubscriptionProvider/><ReportDataListSize dataListSize='@log.Take'/><EventLog id='log'/>");
        report.GetComponent<SubscriptionProvider>()!.Data = new DataComposition(list);
        // Lets the empty list be reported first, which gives the 0 before the 1.
        game.RunFrame();

        list.DataList.Add(new DataComposition());
        game.RunFrames(2);

        Assert.Equal([0, 1], report.GetComponent<EventLog>()!.Numbers);
    }

    [Fact]
    public void LayeredCopies_TakeTheLayerOfTheirList()
    {
        // Has to be written before the list is loaded, which names it as its prefab. The inner
        // Object is there to show that children change their layer too.
        write("Item", "<Template layer='2'><Item/><Object/></Template>");
        var list = load<LayeredItemInstantiator>("<LayeredItemInstantiator prefab='Item'/><LayeredInstantiator prefab='Item'/>", "layer='5'");
        var place = LocalTransform.IdentityTransform with { position = Vector3.UnitX };

        var item = list.RequestRenderer("card", selected: false, index: 3, place);

        Assert.Equal(("card", 3, Vector3.UnitX), (item.Data, item.Index, item.transform.LocalPosition));
        // The template says layer 2 and the list is on 5, so a 2 anywhere below the list would
        // mean that a copy had kept its own layer.
        Assert.All(list.Transform.GetMonoInterfacesInChildren<Transform>(), static part => Assert.Equal(5, part.Object.Layer));

        list.ReleaseRenderer(item);
        game.RunFrame();
        Assert.Equal(1, list.Transform.ChildCount);
    }

    [Fact]
    public void Control_IsLockedWhileAllItsFeaturesAreClosed()
    {
        var server = game.Add<Server>();
        server.Object.Tag = Finder.TAG;
        server.Object.AddComponent<FeatureSwitchboard>();
        // Two features are named but only "store" is opened below: one open feature is enough to
        // unlock the control, and the case of its name doesn't matter.
        var control = load<DisableFeatureListBehavior>(
            "<Button/><DisableFeatureListBehavior features='Store, drafts' lockout='@lock'/><Object id='lock' active='false'/>");
        game.RunFrame();
        Assert.False(control.GetComponent<Selectable>()!.Interactable);
        Assert.True(control.Transform.Find("lock")!.Object.ActiveSelf);

        server.Open("store");
        game.RunFrame();
        Assert.True(control.GetComponent<Selectable>()!.Interactable);
        Assert.False(control.Transform.Find("lock")!.Object.ActiveSelf);
    }

    [Fact]
    public void Context_DecidesWhatASceneShows()
    {
        var begin = load<ContextAction>("<ContextAction contextName='draft'/>");
        begin.PerformAction();
        var context = ContextObjectUtil.GetContextObject("draft");
        // Beginning a context that is already there has to keep its object, or whatever holds on
        // to it would be left with an old one.
        begin.PerformAction();
        Assert.Same(context, ContextObjectUtil.GetContextObject("draft"));

        // Only "draft" has begun, not "forge": one of the listed contexts is enough to show the
        // object.
        var shown = load<ContextObject>("<ContextObject contexts='forge, draft' enabledObjects='@a'/><Object id='a' active='false'/>");
        game.RunFrame();
        Assert.True(shown.Transform.Find("a")!.Object.ActiveSelf);

        load<ContextAction>("<ContextAction contextName='draft' action='end'/>").PerformAction();
        Assert.False(ContextObjectUtil.HasContextObject("draft"));
    }

    [Fact]
    public void Injector_GivesItsProviderAnArchetype()
    {
        var id = new ArchetypeID(Guid.NewGuid());
        var archetype = new ArchetypeComponent(id, new MutableAttributes());
        // The injector is given only the archetype's id, yet the view has to end up with this very
        // composition, not with an equal one made anew.
        var data = new DataComposition(archetype);
        game.Add<KnownArchetypes>().Object.Tag = Finder.TAG;
        Finder.FindOrThrow<KnownArchetypes>().Known.Add(id, archetype);

        var view = load<SubscriptionProvider>($"<SubscriptionProvider/><CompositionInjector archId='{id}'/>");
        game.RunFrame();

        Assert.Same(data, view.Data);
    }

    [Fact]
    public void FactionGroups_AreAllPairsAndTriplesOfTheFiveColours()
    {
        var groups = MultiFactionPairs.PairColorMappings.Values;

        // Five colours give 10 pairs and 10 triples. Sorting the colours before joining them makes
        // two groups with the same colours in another order count as one, so a repeated group
        // would bring the number below 20.
        Assert.Equal(20, groups.Select(colors => string.Join(' ', colors.Order())).Distinct().Count());
        Assert.Equal(10, groups.Count(static colors => colors.Length == 2));
        // The order within a compound counts: the same two words the other way round aren't found.
        Assert.True(CompoundSubtypes.SpecialLocalizedTypes.Contains(["Fast", "Spell"]));
        Assert.False(CompoundSubtypes.SpecialLocalizedTypes.Contains(["Spell", "Fast"]));
    }

    /// <summary>
    /// Writes the components as a template, loads it and returns the component T of a fresh copy.
    /// The settings become attributes of the template itself, such as its layer.
    /// </summary>
    private T load<T>(string components, string settings = "")
        where T : Component
    {
        // Type and components make up the name, so that the two ContextAction templates of one
        // test get files of their own. The settings don't count towards it.
        var name = $"{typeof(T).Name}{components.GetHashCode()}";
        write(name, $"<Template {settings}>{components}</Template>");
        return game.Engine.Resources.Load<T>(name)!.Copy();
    }

    /// <summary>
    /// Unlike game.Write, this doesn't have the game look again for names it missed before, so a
    /// file has to be written before anything asks for it.
    /// </summary>
    private void write(string name, string text) => File.WriteAllText(Path.Combine(game.Host.ContentFolder, name + ".xml"), text);

    public sealed class EventLog : Component
    {
        public List<int> Numbers { get; } = [];

        public void Take(int number) => Numbers.Add(number);
    }

    public sealed class Item : MonoBounds, IListItem
    {
        public override Bounds Bounds => default;

        public object? Data { get; set; }

        public bool Selected { get; set; }

        public int Index { get; set; }
    }

    /// <summary>
    /// Keeps one list for its whole life, so what a test adds reaches the list that the component
    /// already watches.
    /// </summary>
    private sealed class FixedList : DataListLookup
    {
        public override IVersionedList<DataComposition> DataList { get; } = new VersionedList<DataComposition>();
    }

    private sealed class Server : SessionProvider
    {
        /// <summary>
        /// The message lists just this one feature as open.
        /// </summary>
        public void Open(string feature) => dispatch(new AllFeatureStatuses_v2 { Open = [new Feature { FeatureName = feature }] });
    }

    private sealed class KnownArchetypes : Archetypes
    {
        public Dictionary<ArchetypeID, ArchetypeComponent> Known { get; } = [];

        public override IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> All => Known;
    }
}
