/*
 * Checks how one selected item, kept in a SelectedData, drives everything that shows it. The
 * constructor builds a list whose own data holds the selection, with two rows that have separate,
 * empty data and so must find the selection further up in the scene. Selecting a row stores that
 * row's data in the selection, and rings, shades, animators, a details pane and a stage follow
 * from there. Some reactions come at once and others are read after a frame, so the frames between
 * the steps matter. Two tests build scenes of their own for data that arrives late and for default
 * or initial selections.
 */
using vrk.core.data;
using vrk.core.ui.selection;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.ui.selection;

/// <summary>A list of two rows, whose parts are told only by the scene to work together.</summary>
public sealed class SelectionTests : IDisposable
{
    private readonly HeadlessGame game = new();
    /// <summary>
    /// Shared by the list and both rows: the rows' Selectors write it, and the tests read it or set
    /// it directly.
    /// </summary>
    private readonly SelectedData selection = new();
    private readonly Transform list;
    private readonly SubscriptionProvider first;
    private readonly SubscriptionProvider second;

    public SelectionTests()
    {
        game.Write("Picture", "<Template><SubscriptionProvider/></Template>");
        // Ring and shade are opposites: the first is active while the row is selected, the second
        // while it isn't. The object told starts inactive and is switched by the event alone.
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
        // Shows the selected row's data in two ways: the details pane has it forwarded to its
        // provider, and the stage gets a new Picture made for it. It uses the Row template, which
        // has to be written before the list is loaded.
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
        // Both rows may select themselves if nothing is selected. After this frame the first one
        // has done so, and the second has left it alone.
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
        // Checked before the next frame, as the event is raised within Select. The other looks are
        // read only after a frame.
        Assert.True(second.Transform.Find("told")!.Object.ActiveSelf);

        game.RunFrame();
        Assert.Equal((false, true, false), looksOf(first));
        Assert.Equal((true, false, true), looksOf(second));
    }

    /// <summary>Its animator starts over then.</summary>
    [Fact]
    public void RowThatWasHidden_LooksSelectedOnceMore()
    {
        // The selection stays the same all along, so no change is reported. The row has to take
        // its looks from the current selection when it is enabled again.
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

        // Starts with the second row because the first is selected already, so both rounds bring a
        // real change. Comparing with a list of one also proves that the picture of the previous
        // row is gone.
        foreach (var row in new[] { second, first })
        {
            row.GetComponent<Selector>()!.Select();
            game.RunFrame();
            Assert.True(details.Object.ActiveSelf);
            Assert.Same(row.Data, details.GetComponent<SubscriptionProvider>()!.Data);
            Assert.Equal([row.Data], stage.GetMonoInterfacesInChildren<SubscriptionProvider>().Select(shown => shown.Data));
        }

        // Although both rows have selectIfNoneSelected, neither takes the cleared selection back:
        // after a frame the details are still hidden and the stage is empty.
        list.GetComponent<DoClearSelection>()!.ClearSelection();
        game.RunFrame();
        Assert.False(details.Object.ActiveSelf);
        Assert.Equal(0, stage.ChildCount);
    }

    /// <summary>The selection can come later than the list, and go while nobody sees what shows it.</summary>
    [Fact]
    public void Selection_IsFollowed_WheneverItComesAndGoes()
    {
        var (row, selected) = (new DataComposition(), new SelectedData());
        var all = game.Build<SubscriptionProvider>("""
            <SubscriptionProvider/>
            <Object name="page"><ShowWithSelection object="@details"/><Object name="side"><Object id="details" name="details"/></Object></Object>
            <Object name="row"><SubscriptionProvider/><SelectedObject selectedGameObject="@ring"/><Object id="ring" name="ring"/></Object>
            """);
        var details = all.Transform.Find("page/side/details")!.Object;
        all.Transform.GetComponentByPathOrThrow<SubscriptionProvider>("row").Data = row;
        all.Data = new DataComposition();
        game.RunFrame();
        // The scene has already run a frame without any selection in its data, so the row must
        // notice that one is added and then follow it.
        all.Data.Add(selected);
        selected.Selected = row;
        game.RunFrame();
        Assert.True(all.Transform.Find("row/ring")!.Object.ActiveSelf);

        selected = new SelectedData(row);
        // Now the data is replaced as a whole, with a selection that has its row from the start.
        all.Data = new DataComposition(selected);
        game.RunFrame();
        // Hides the object between the page and the details. ActiveSelf is the details' own flag
        // and doesn't depend on parents, so it turns false only if ShowWithSelection, on the page
        // that is still active, switches it.
        details.Transform.Parent!.Object.SetActive(false);
        selected.Selected = null;
        game.RunFrame();
        Assert.False(details.ActiveSelf);
    }

    /// <summary>What is selected now, what would be without the player, and what was at first.</summary>
    [Fact]
    public void Selection_DecidesWhatElseIsShownAndCanBeUsed()
    {
        var row = new DataComposition();
        var all = game.Build<SubscriptionProvider>("""
            <SubscriptionProvider id="all"/><AddSelectedDataOnStart provider="@all"/>
            <Button/><SetSelectableFromSelectedData/><Group/><SetCanvasGroupInteractableFromSelectedData/>
            <DeactivateOnAnySelection objToControl="@hint"/><Object id="hint" name="hint"/>
            <Animator><Controller bools="Expand"><States><State name="A"/></States></Controller></Animator><SetAnimBoolOnSelected changedValue="true"/>
            <Object name="row"><SubscriptionProvider/><EventsForSelected isSelected="@now.SetActive"/>
              <EventsForDefaultSelected isDefaultSelected="@default.SetActive"/><EventsForInitiallySelected isInitialSelection="@first.SetActive"/>
              <Object id="now" name="now"/><Object id="default" name="default"/><Object id="first" name="atFirst"/>
            </Object>
            """);
        // There is no SelectedData in here: AddSelectedDataOnStart adds it, which is why GetOne
        // finds it later. The initial selection is left empty.
        all.Data = new DataComposition(new DefaultSelectedData(row), new InitiallySelectedData());
        all.Transform.GetComponentByPathOrThrow<SubscriptionProvider>("row").Data = row;
        game.RunFrames(2);
        // Nothing is selected yet, so the hint shows, and the row counts only as the default. The
        // objects for now and atFirst aren't inactive in the markup, so the events must have
        // reported false to hide them.
        Assert.Equal("hint default", shown());
        Assert.False(all.GetComponentOrThrow<Button>().Interactable || all.GetComponentOrThrow<Group>().Interactable);

        // Set to false by hand, so that the true found below can only come from the selection.
        all.GetComponentOrThrow<Animator>().SetBool("Expand", false);
        all.Data.GetOne<SelectedData>().Selected = row;
        game.RunFrame();
        // Selecting the row swaps the hint for now. The default stays as it was, and atFirst stays
        // hidden because a later selection doesn't count as the initial one.
        Assert.Equal("now default", shown());
        Assert.True(all.GetComponentOrThrow<Button>().Interactable && all.GetComponentOrThrow<Group>().Interactable);
        Assert.True(all.GetComponentOrThrow<Animator>().GetBool("Expand"));

        // Names come out in the order of this array, whichever was switched on first. Inactive
        // objects have to be found by name too.
        string shown() => string.Join(' ', ((string[])["hint", "now", "default", "atFirst"]).Where(name => game.Find<Transform>(name).Object.ActiveSelf));
    }

    [Fact]
    public void DestroyedRow_HearsNoMoreOfTheSelection()
    {
        var told = second.Transform.Find("told")!.Object;
        // Moved out of the row so that it outlives it. If the destroyed row still listened, its
        // event would activate this object as soon as its data is selected.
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
