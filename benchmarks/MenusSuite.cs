/*
 * Builds a menu scene from text, gives its parts their data, opens a tooltip and waits until
 * everything has come to rest. Only then does it measure that further frames allocate nothing and
 * leave the drawing unchanged. The order matters, since anything still moving or filling in would
 * be counted against the still menu.
 */
using vantrel.scenes;
using vantrel.ui.values;
using vrk.core.binding.lists;
using vrk.core.data;
using vrk.core.ui.selection;
using vrk.engine.ui;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What a menu costs while the player reads it.</summary>
public sealed class MenusSuite : ISuite
{
    public void Measure(Figures figures) => menuStill(figures);

    /// <summary>
    /// 40 rows that follow their data, 20 buttons that ask whether they can be used, five countdowns and an open tooltip. The date
    /// stands still.
    /// </summary>
    private static void menuStill(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        // The default tooltip is also the text that the wait below looks for, so both have to say
        // the same.
        var buttons = string.Concat(Enumerable.Repeat("""
            <Use template="ui/Button"><SelectableValidator/><SelectedDataSelectableValidator/><ValidatedSelectableStringTooltipSource defaultTooltip="Use it."/></Use>
            """, 20));
        var countdowns = string.Concat(Enumerable.Repeat("""<Use template="ui/Countdown"/>""", 5));
        game.Write("scenes/Menu", $"""
            <Scene>
              <Use template="InputEventSystem/StandardEventSystem" name="Events"/>
              <Object name="Screen">
                <Canvas/>
                <Object name="Rows"><SubscriptionProvider/><GridLayout cell="400 80" columns="4"/><ProviderInstantiator defaultPrefab="test/LobbyRow"/></Object>
                <Object name="Buttons" anchor="bottom fill" height="200"><SubscriptionProvider/><GridLayout cell="180 48" columns="10"/>{buttons}</Object>
                <Object name="Times" anchor="top fill" height="40"><RowLayout/>{countdowns}</Object>
              </Object>
              <Use template="ui/Tooltips"/>
            </Scene>
            """);
        game.Open("Menu");
        game.Find<SubscriptionProvider>("Rows").Data = new DataComposition(new SelectedData());
        // Unlike the rows, the buttons get data with something selected, so that their validators
        // have an item to look at.
        game.Find<SubscriptionProvider>("Buttons").Data = new DataComposition(new SelectedData(new DataComposition()));
        game.Find<ProviderInstantiator>().Model = new VersionedList<DataComposition>(Enumerable.Range(0, 40).Select(LobbyDemo.MakePlayer));

        // Times has no provider of its own in the scene, so these come with the countdown
        // templates, and each gets its own timer. Fifty minutes keep them from running out while
        // measuring.
        foreach (var times in game.All<SubscriptionProvider>("Times"))
        {
            times.Data = new DataComposition(new CountdownTimerData(TimeSpan.FromMinutes(50), useLocalTime: true));
        }

        game.Input.MoveMouse(game.Input.PointOf(game.Find<Button>("Buttons")));
        // Waits for the text rather than a number of frames, and the 30 frames that follow give
        // the tooltip time to settle.
        game.RunUntil(() => game.Texts().Contains("Use it."));
        game.RunFrames(30);

        var drawing = game.Engine.Drawing;
        // Has to be read after the menu has settled and before the measured frames.
        var before = drawing.Version;
        figures.Allocation("menu-still", 0, () => game.Engine.RunFrame(HeadlessGame.FrameTime));
        // Says whether anything was drawn anew, not how often: one change of the version or many
        // both give 1, which is over the limit.
        figures.Add("menu-still-drawn", drawing.Version == before ? 0 : 1, "frames", atMost: 0);
    }
}
