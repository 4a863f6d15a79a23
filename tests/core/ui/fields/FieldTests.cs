/*
 * Builds small scenes from markup in a headless game and checks how a dropdown, the animator of an
 * entry field and a report of the canvas ratio follow their data. A test hands data to a provider
 * or sets the screen, runs a frame so that the components take it up, and reads the result from
 * them. The nested dropdown classes supply texts and row data to their generic bases, and the
 * markup names them as tags. xUnit makes a new instance for each case, so no game is shared.
 */
using vrk.core.binding.lists;
using vrk.core.data;
using vrk.core.ui.fields;
using vrk.engine.animation;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.ui.fields;

public sealed class FieldTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void DropDown_ShowsAListWithoutChoosingForThePlayer()
    {
        // "gone" is not in the list below, so a dropdown that wrote its first entry into the
        // selection would be noticed.
        var selection = new SelectedData<string>("gone");
        var list = new ListData<string>(["oak", "elm"]);
        var provider = game.Build<SubscriptionProvider>(
            """
            <SubscriptionProvider/><Canvas/>
            <Object>
              <DropDown list="@list" item="@row" label="@label"/><TreesDropdown/>
              <Object><Text id="label"/></Object>
              <Object id="list" name="List" active="false"><Object><DropDownItem id="row"/><SubscriptionProvider/><TreesDropdownItem/></Object></Object>
            </Object>
            """);
        provider.Data = new DataComposition(list, selection);
        game.RunFrame();
        var choice = game.Find<DropDown>();
        Assert.Equal(("oak", "gone"), (choice.Label!.Value, selection.Selected));

        choice.Open();
        game.RunFrame();
        Assert.Equal(["data of oak", "data of elm"], rows().Select(static row => row.GetOne<SelectedData<string>>().Selected));

        // Another list while the old one is open: no row of that can be chosen any more.
        list.SetData(["ash", "elm", "gone"]);
        game.RunFrame();
        // "gone" is the third entry of the new list, hence Value 2. The selection fits again
        // without having been touched.
        Assert.Equal((false, 2, "gone"), (choice.IsOpen, choice.Value, selection.Selected));

        choice.Value = 1;
        Assert.Equal("elm", selection.Selected);
        // Only the 1 set above is recorded. The step to index 2 that came with the new list did
        // not count as a choice.
        Assert.Equal([1], game.Find<TreesDropdown>().Chosen);

        // OfType drops providers whose data is null or no composition.
        IEnumerable<DataComposition> rows() => game.All<SubscriptionProvider>("List").Select(static row => row.Data).OfType<DataComposition>();
    }

    /// <summary>A name that nobody else has takes a moment to check.</summary>
    [Fact]
    public void Field_ShowsWhatItsWordsAreWorth()
    {
        var state = new AsyncValidationState(validated: true, awaitingValidation: true);
        var field = game.Build<Animator>("""
            <SubscriptionProvider/><Animator><Controller bools="AwaitingValidation, Validated"><States><State name="A"/></States></Controller></Animator>
            <AsyncValidatedEntryAnimator/>
            """);
        field.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(state);
        game.RunFrame();
        // Both flags of the state are true, yet Validated stays false in the animator until the
        // waiting is over.
        Assert.Equal((true, false), (field.GetBool("AwaitingValidation"), field.GetBool("Validated")));
        state.AwaitingValidation = false;
        game.RunFrame();
        Assert.Equal((false, true), (field.GetBool("AwaitingValidation"), field.GetBool("Validated")));
    }

    [Theory]
    [InlineData("", 2)]
    [InlineData("invertValue='true'", 0.5)]
    public void Canvas_TellsItsRatio(string settings, float expected)
    {
        // 1600 / 800 gives 2, and inverted 800 / 1600 gives 0.5. The slider goes up to 10 so that
        // it can hold the 2.
        game.Host.Screen.Size = new Vector2(1600, 800);
        game.RunFrame();
        var canvas = game.Build<ReportCanvasAspectRatio>(
            $"<Canvas/><ReportCanvasAspectRatio {settings} onAspectRatioReport='@slider.Value'/><Object><Slider id='slider' max='10'/></Object>");
        game.RunFrame();

        canvas.Input_ReportNow();

        Assert.Equal(expected, game.Find<Slider>().Value, 0.001f);
    }

    public sealed class TreesDropdown : DataForDropdown<string>
    {
        public List<int> Chosen { get; } = [];

        protected override string getListElementAsDropdownOption(int index) => Model!.List[index];

        protected override void onDropdownSelectionChanged(int index) => Chosen.Add(index);
    }

    public sealed class TreesDropdownItem : DataForDropdownItem<string>
    {
        /// <summary>
        /// The prefix tells data made for a row from the bare element of the list.
        /// </summary>
        protected override DataComposition getDataComposition(string element) => new(new SelectedData<string>($"data of {element}"));
    }
}
