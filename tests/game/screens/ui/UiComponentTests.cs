/*
 * Checks unrelated interface components one at a time, along with two tables of card factions and
 * subtypes. Most tests build a component from markup, feed it data or call it, run frames where it
 * works with a delay, and compare the result. Where a component raises events, the markup binds
 * them to EventLog, whose numbers show which fired and in what order. EventLog and Item are named
 * in markup strings, so renaming either means changing those strings too.
 */
using vantrel.cards;
using vantrel.cards.face;
using vantrel.data;
using vantrel.ui;
using vantrel.ui.texts;
using vrk.core.binding.circuits;
using vrk.core.binding.instantiation;
using vrk.core.ui.lists;
using vrk.core.ui.space;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.ui;

public sealed class UiComponentTests : IDisposable
{
    private readonly HeadlessGame game = new();

    /// <summary>
    /// Runs before each test, so the service is there by the time markup is built.
    /// </summary>
    public UiComponentTests() => game.AddService<CommandExecutor>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_ChooseOneEventEach()
    {
        var events = game.Build<StringEvents>(
            """
            <StringEvents><events>
              <StringEventMapping key="a" onEvent="@log.Take(1)" offEvent="@log.Take(-1)"/>
              <StringEventMapping key="b" onEvent="@log.Take(2)" offEvent="@log.Take(-2)"/>
              <StringEventMapping key="a" onEvent="@log.Take(3)" offEvent="@log.Take(-3)"/>
            </events></StringEvents><EventLog id="log"/>
            """);

        // Each mapping answers in its listed order, with onEvent if its key matches and offEvent
        // if not: both "a" mappings give 1 and 3, and "b" between them gives -2.
        events.FireEvents("a");

        Assert.Equal([1, -2, 3], events.GetComponent<EventLog>()!.Numbers);
    }

    [Theory]
    [InlineData(nameof(NameLookupText))]
    [InlineData(nameof(NameRenderer))]
    public void Names_StandAsTheyWereWritten(string view)
    {
        var place = game.Build<SubscriptionProvider>($"<SubscriptionProvider/><Text/><{view}/>");
        place.Data = new DataComposition(new BasicName("<b>Aggro</b>"));
        game.RunFrame();
        // The tags must remain as visible characters and not turn the name bold. Word joiners
        // (U+2060) are invisible, so they are removed before comparing and may occur in the laid
        // out text.
        Assert.Equal("<b>Aggro</b>", place.GetComponent<Text>()!.Lay().Text.Replace("\u2060", ""));
    }

    [Fact]
    public void NameWithoutRoom_StaysInItsPlace()
    {
        var place = game.Build<SubscriptionProvider>("<SubscriptionProvider/><Text wrap='false'/><NameLookupText/>", "size='100 30'");
        place.Data = new DataComposition(new BasicName(new string('W', 30)));
        game.RunFrame();
        // Thirty wide letters cannot fit into a width of 100 without wrapping. The upper bound
        // keeps them inside the place, the lower one catches a name that shrinks to almost
        // nothing.
        Assert.InRange(place.GetComponent<Text>()!.Lay().Bounds.Width, 50, 100);
    }

    [Fact]
    public void EndOfFrame_IsReportedOnce()
    {
        var circuit = game.Build<EventAtEndOfFrameCircuit>("<EventAtEndOfFrameCircuit onEndOfFrame='@log.Take(1)'/><EventLog id='log'/>");

        circuit.Input_BeginEndOfFrameWait();
        // A second request in the same frame joins the first: one report follows, and it comes no
        // earlier than the end of the frame.
        circuit.Input_BeginEndOfFrameWait();
        Assert.Empty(circuit.GetComponent<EventLog>()!.Numbers);

        game.RunFrames(2);
        Assert.Equal([1], circuit.GetComponent<EventLog>()!.Numbers);
    }

    [Fact]
    public void LayeredCopies_TakeTheLayerOfTheirList()
    {
        // The template's own layer, 2, differs from the list's, 5, so a copy that kept its layer
        // would be noticed. The nested object checks that children are changed too.
        game.Write("Item", "<Template layer='2'><Item/><Object/></Template>");
        var list = game.Build<LayeredItemInstantiator>("<LayeredItemInstantiator prefab='Item'/><LayeredInstantiator prefab='Item'/>", "layer='5'");
        var place = LocalTransform.IdentityTransform with { position = Vector3.UnitX };

        var item = list.RequestRenderer("card", selected: false, index: 3, place);

        Assert.Equal(("card", 3, Vector3.UnitX), (item.Data, item.Index, item.transform.LocalPosition));
        Assert.All(list.Transform.GetMonoInterfacesInChildren<Transform>(), static part => Assert.Equal(5, part.Object.Layer));

        list.ReleaseRenderer(item);
        game.RunFrame();
        // The child that is left belongs to LayeredInstantiator, which copies the same prefab
        // without being asked; releasing takes away just the requested item.
        Assert.Equal(1, list.Transform.ChildCount);
    }

    [Fact]
    public void Injector_GivesItsProviderAnArchetype()
    {
        var card = game.AddService<KnownCards>().Add();

        var view = game.Build<SubscriptionProvider>($"<SubscriptionProvider/><CompositionInjector archId='{card.ArchetypeID}'/>");
        game.RunFrame();

        Assert.Same(card.Composition, view.Data);
    }

    [Fact]
    public void FactionGroups_AreAllPairsAndTriplesOfTheFiveColours()
    {
        var groups = MultiFactionPairs.PairColorMappings.Values;

        // Five colours make 10 pairs and 10 triples, hence 20. Sorting the colours first makes
        // groups that differ only in order count as one.
        Assert.Equal(20, groups.Select(colors => string.Join(' ', colors.Order())).Distinct().Count());
        Assert.Equal(10, groups.Count(static colors => colors.Length == 2));
        // A newly made array is found, so the lookup goes by content, and the order of the words
        // counts.
        Assert.True(CompoundSubtypes.SpecialLocalizedTypes.Contains(["Fast", "Spell"]));
        Assert.False(CompoundSubtypes.SpecialLocalizedTypes.Contains(["Spell", "Fast"]));
    }

    public sealed class EventLog : Component
    {
        public List<int> Numbers { get; } = [];

        public void Take(int number) => Numbers.Add(number);
    }

    public sealed class Item : MonoBounds, IListItem
    {
        /// <summary>
        /// Items have no extent, as the tests look at layer, data and position alone.
        /// </summary>
        public override Bounds Bounds => default;

        public object? Data { get; set; }

        public bool Selected { get; set; }

        public int Index { get; set; }
    }
}
