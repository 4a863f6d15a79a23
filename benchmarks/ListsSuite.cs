/*
 * Puts a list of 10 rows and one of 10,000 into the same scene, with the same size and row
 * template, and compares what a change costs in each. Every measured step alters a list or its
 * position and then runs one frame of the whole scene, so both sides of the ratio carry the same
 * cost for everything else.
 */
using vantrel.scenes;
using vrk.core.data;
using vrk.core.ui.lists;
using vrk.core.ui.selection;
using vrk.engine.ui;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>A list of ten thousand rows, which costs what its few rows in sight do.</summary>
public sealed class ListsSuite : ISuite
{
    public void Measure(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        // Template and scene are written before Open, which loads the scene by name. Ten rows of
        // 88 take 880 of the 980 in height, so the short list can show all of its rows.
        game.Write("Row", """
            <Template size="544 88">
              <SubscriptionProvider/><Selector id="row"/><Panel top="$rowTop"/><Button sheet="ui/ControlStyles" onClick="@row.Select"/>
              <Object><Text/><AttributeToText attributeKey="10360"/></Object>
            </Template>
            """);
        game.Write("scenes/Lists", """
            <Scene>
              <Use template="InputEventSystem/StandardEventSystem" name="Events"/>
              <Object name="Screen">
                <Canvas/><SubscriptionProvider/>
                <Use template="ui/List" name="Few" anchor="top left" size="600 980" row="Row"/>
                <Use template="ui/List" name="Many" anchor="top right" size="600 980" row="Row"/>
              </Object>
            </Scene>
            """);
        game.Open("Lists");
        game.Find<SubscriptionProvider>("Screen").Data = new DataComposition(new SelectedData());
        var (few, many) = (fill(game, "Few", 10), fill(game, "Many", 10_000));
        game.Settle();
        figures.Ratio("list-change", 2, () => change(game, many), () => change(game, few));

        var area = game.Find<ScrollArea>("Many");
        var isDown = false;
        // Of 880,000 in height about 879,000 can be scrolled, and 0.0002 of that is some 176, or
        // two rows of 88. Going back and forth keeps each frame's work alike.
        figures.Allocation("list-scroll", 0, () =>
        {
            // In each frame two rows go and two others come.
            area.VerticalPosition = (isDown = !isDown) ? 0.5f : 0.5002f;
            runFrame(game);
        });
    }

    private static VersionedList<DataComposition> fill(HeadlessGame game, string list, int count)
    {
        var players = new VersionedList<DataComposition>(Enumerable.Range(0, count).Select(LobbyDemo.MakePlayer));
        game.Find<ScrollGrid>(list).Model = players;
        return players;
    }

    /// <summary>Somebody in sight moves on to another place.</summary>
    private static void change(HeadlessGame game, VersionedList<DataComposition> players)
    {
        // Index 7 counts after the removal, so 4 5 6 7 8 becomes 4 6 7 5 8. The list needs at
        // least eight players, and its length stays the same however often this runs.
        var player = players[5];
        players.RemoveAt(5);
        players.Insert(7, player);
        runFrame(game);
    }

    private static void runFrame(HeadlessGame game) => game.Engine.RunFrame(HeadlessGame.FrameTime);
}
