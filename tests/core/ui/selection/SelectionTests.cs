using vrk.core.data;
using vrk.core.ui.selection;
using vrk.engine.animation;
using vrk.testing;

namespace vrk.core.tests.ui.selection;

/// <summary>A list of two rows, whose parts are told only by the scene to work together.</summary>
public sealed class SelectionTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly SelectedData selection = new();
    private readonly Transform list;
    private readonly SubscriptionProvider first;
    private readonly SubscriptionProvider second;

    public SelectionTests()
    {
        game.Write("Picture", "<Template><SubscriptionProvider/></Template>");
        game.Write(
            "Row",
            """
            <Template><SubscriptionProvider/>
              <Selector selectIfNoneSelected="true"/>
              <SelectedObject selectedGameObject="@ring"/>
              <SelectedObject selectedGameObject="@shade" enabledWithSelection="false"/>
              <EventOnSelectedStateChange onSelectionStateInParentChanged="@told.SetActive"/>
              <Animator><Controller bools="Selected"/></Animator><AnimatedSelection/>
              <Object id="ring"/><Object id="shade"/><Object id="told" active="false"/>
            </Template>
            """);
        game.Write(
            "List",
            """
            <Template><SubscriptionProvider id="all"/>
              <SelectedProvider forwardedProvider="@details"/><DoClearSelection provider="@all"/>
              <ShowWithSelection object="@details"/>
              <Object name="Stage"><InstantiateSelected prefab="Picture"/></Object>
              <Object id="details" active="false"><SubscriptionProvider/></Object>
              <Use id="first" template="Row"/><Use id="second" template="Row"/>
            </Template>
            """);
        list = game.Load<Transform>("List").Copy();
        list.GetComponent<SubscriptionProvider>()!.Data = new DataComposition(selection);
        first = list.GetComponentByPathOrThrow<SubscriptionProvider>("first");
        second = list.GetComponentByPathOrThrow<SubscriptionProvider>("second");
        first.Data = new DataComposition();
        second.Data = new DataComposition();
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void FirstRow_SelectsItself()
    {
        Assert.Same(first.Data, selection.Selected);
        Assert.Equal((true, false, true), looksOf(first));
        Assert.Equal((false, true, false), looksOf(second));
    }

    [Fact]
    public void SelectingAnotherRow_ChangesBoth()
    {
        second.GetComponent<Selector>()!.Select();
        Assert.True(second.Transform.Find("told")!.Object.ActiveSelf);

        game.RunFrame();
        Assert.Equal((false, true, false), looksOf(first));
        Assert.Equal((true, false, true), looksOf(second));
    }

    /// <summary>Its animator starts over then.</summary>
    [Fact]
    public void RowThatWasHidden_LooksSelectedOnceMore()
    {
        first.SetActive(false);
        game.RunFrame();
        first.SetActive(true);
        game.RunFrame();
        Assert.Equal((true, false, true), looksOf(first));
    }

    [Fact]
    public void Selection_IsShownElsewhere()
    {
        game.ExpectsErrors = true;
        var details = list.Find("details")!;
        var stage = list.Find("Stage")!;

        foreach (var row in new[] { second, first })
        {
            row.GetComponent<Selector>()!.Select();
            game.RunFrame();
            Assert.True(details.Object.ActiveSelf);
            Assert.Same(row.Data, details.GetComponent<SubscriptionProvider>()!.Data);
            Assert.Equal([row.Data], stage.GetMonoInterfacesInChildren<SubscriptionProvider>().Select(shown => shown.Data));
        }

        list.GetComponent<DoClearSelection>()!.ClearSelection();
        game.RunFrame();
        Assert.False(details.Object.ActiveSelf);
        Assert.Equal(0, stage.ChildCount);
    }

    [Fact]
    public void DestroyedRow_HearsNoMoreOfTheSelection()
    {
        var told = second.Transform.Find("told")!.Object;
        told.Transform.SetParent(null);
        var gone = second.Data;
        second.Object.DestroyNow();

        selection.Selected = gone;

        Assert.False(told.ActiveSelf);
    }

    /// <summary>Whether its ring shows, whether its shade shows, and whether its animator knows that it is selected.</summary>
    private static (bool Ring, bool Shade, bool Animator) looksOf(SubscriptionProvider row) => (
        row.Transform.Find("ring")!.Object.ActiveSelf,
        row.Transform.Find("shade")!.Object.ActiveSelf,
        row.GetComponent<Animator>()!.GetBool("Selected"));
}
