using vantrel.match.dialogs;
using vantrel.server;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vantrel.match.tests.dialogs;

public sealed class DialogSelectionResponderTests
{
    /// <summary>A question for any number of the cards in a pile.</summary>
    [Fact]
    public void Cards_StayInTheirPlaces_WhileThePlayerChooses()
    {
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("1 30x1.5;power=8x1.5;void=1.31,1.32,1.7 30x1.1 1.begins");
        game.WaitForThreads(() => game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        var units = game.Match!.Entities!.Player1.Discard!.Children.Select(static unit => unit.EntityID).ToArray();
        game.Selection.EndOffer();
        game.Selection.BeginOffer(new SelectionWithTargetsRequired
        {
            GameID = game.Match.GameID,
            Forced = true,
            IgnoreFirst = true,
            TargetMap = new() { [units[0]] = [new EntityListTargetInformation { Selected = true, ValidTargets = units, NumberToSelect = -1, MinimumToSelect = 1, Forced = true }] },
        });
        game.RunFrames(30);
        var dialog = game.Find<ChoiceDialog>("Question");
        var choice = (IEntityListSelection)game.Selection.CurrentChoice!;

        dialog.Choose(0);
        dialog.Choose(1);
        dialog.Choose(2);
        game.RunFrame();
        Assert.Equal(units, choice.PreviousSelections);

        dialog.Choose(0);
        Assert.Equal(units[1..], choice.PreviousSelections);
    }
}
