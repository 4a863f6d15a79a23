using vantrel.cards.archetypes;
using vantrel.match.guidance.arrows;
using vantrel.match.guidance.popups;
using vantrel.match.selection.drag;
using vantrel.match.state;
using vantrel.server;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using vrk.engine.input;

namespace vantrel.match.tests.guidance;

/// <summary>Somebody new plays the lessons on the board, and knows nothing but what the guide says and points at.</summary>
public sealed class FollowerTests : IDisposable
{
    private const int mostDeeds = 120;
    private readonly LocalServer server = LocalServer.Start();
    private MatchClient game;

    public FollowerTests() => game = new MatchClient(server, "ann", MatchClient.Board);

    /// <summary>How often in a row they were held back, or may have been.</summary>
    private int refusals;

    private ISelectionRoot? offer => game.Selection.CurrentOffer;

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData("lamp 1")]
    [InlineData("lamp 2")]
    [InlineData("lamp 3")]
    [InlineData("lamp 4")]
    [InlineData("lamp 5")]
    public void WhoeverDoesWhatIsSaid_Wins(string match)
    {
        game.Begin(match);
        var deeds = new List<string>();

        for (var asked = offer; !game.Current.ReceivedMatchEndMessage; asked = offer)
        {
            Assert.True(deeds.Count < mostDeeds, string.Join('\n', deeds));
            game.WaitForThreads(() => offer is not null || isReading || game.Current.ReceivedMatchEndMessage, HeadlessGame.FrameTime);

            refusals = asked == offer ? refusals : 0;

            // They take their time to read, and see the arrow.
            game.RunFrames(50);

            if (isReading)
            {
                deeds.Add("reads");
                click(game.Host.Screen.Size * 0.9f);
            }
            else if (offer is not null)
            {
                deeds.Add($"\"{game.Find<GuideWords>("Words").Text}\": {act()}");
            }
        }

        Assert.True(game.Current.DidLocalPlayerWin(), string.Join('\n', deeds));
    }

    /// <summary>Arrows that were hidden never return, so they are told everything anew.</summary>
    [Fact]
    public void WhoeverComesBack_IsAtTheSameStep()
    {
        var match = game.Begin("lamp 2");
        game.WaitForThreads(() => game.Find<TutorialArrow>().Target is not null, HeadlessGame.FrameTime);
        var words = game.Find<GuideWords>("Words").Text;

        game.Dispose();
        game = new MatchClient(server, "ann", MatchClient.Board, comesBack: true);
        game.Join(match);
        game.WaitForThreads(() => game.Find<TutorialArrow>().Target is not null, HeadlessGame.FrameTime);
        Assert.Equal(words, game.Find<GuideWords>("Words").Text);

        var (guard, hound) = (AnimationMatchData.Find().Entities!.Player1.Field!.Children, AnimationMatchData.Find().Entities!.Player2.Field!.Children);
        click(pointOf(guard[1]));
        Assert.Null(Finder.FindOrThrow<ClickAndDrag>().DraggedCard);
        click(pointOf(guard[0]));
        click(pointOf(hound[0]));
        game.WaitForThreads(() => offer is MultipleSelectionWithTargetsNode, HeadlessGame.FrameTime);
    }

    private bool isReading => game.Find<TutorialPopup>().IsActive || game.Find<TutorialZoom>().ZoomActive;

    private string act()
    {
        if (game.Find<TutorialArrow>().Target is not { } target)
        {
            return actAlone();
        }

        click(target.Center);

        if (Finder.FindOrThrow<ClickAndDrag>().DraggedCard is { } held)
        {
            return $"plays {nameOf(held)}{place()}";
        }

        if (offer is MultipleSelectionWithTargetsNode)
        {
            // The others come along.
            foreach (var other in unitsThatCan(offer))
            {
                click(pointOf(other));
            }

            return $"goes on{press()}";
        }

        // That was only to be looked at.
        return offer is SelectionWithTargetsAndActionsNode { PreviousSelections.Count: 0 } ? $"looks, and {actAlone()}" : "clicks";
    }

    /// <summary>Where nothing is pointed at they play what they have, then attack with all, then end their turn.</summary>
    private string actAlone()
    {
        if (offer is SelectionWithTargetsAndActionsNode { AvailableSelections: { Count: > 0 } able })
        {
            var card = able.Select(find).FirstOrDefault(static entity => EntityUtil.AreaOf(entity.Parent) == EntityUtil.HAND);

            if (card is not null)
            {
                click(pointOf(card));
                return $"plays {nameOf(card)} by himself{place()}";
            }

            if (game.Match!.ActivePlayer == game.Match.Player1)
            {
                game.Input.Press(Key.A);
                game.RunFrames(5);
                return $"attacks{press()}";
            }
        }

        return $"passes{press()}";
    }

    /// <summary>Lets go of what they hold, on the table or on the strongest enemy that they can choose. If that isn't it, they try the next one.</summary>
    private string place()
    {
        if (offer?.Current is not IEntityListSelection targets)
        {
            click(game.Host.Screen.Size / 2);
            return "";
        }

        var able = targets.AvailableSelections.Select(find).OrderBy(EntityUtil.IsPlayer)
            .ThenByDescending(one => one.Parent == game.Match!.Entities!.Player2.Field)
            .ThenByDescending(static one => one.GetAttribute(VantrelAttributes.Strength).Value)
            .ToArray();
        var target = able[refusals++ % able.Length];
        click(pointOf(target));
        return $" on {nameOf(target)}";
    }

    /// <summary>The arrow sways all the time, so nobody waits for the board to be at rest.</summary>
    private void click(Vector2 place)
    {
        game.Host.Devices.MoveMouse(place);
        game.RunFrame();
        game.Host.Devices.Press(PointerButton.Left);
        game.RunFrame();
        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrames(10);
    }

    private string press()
    {
        game.Input.Press(Key.Space);
        return ", and presses the sun";
    }

    private IEnumerable<EntityComponent> unitsThatCan(ISelectionRoot root) => ((IEntityListSelection)root).AvailableSelections.Select(find).ToArray();

    private static EntityComponent find(EntityID id) => AnimationMatchData.Find().Entities!.Find(id)!;

    private Vector2 pointOf(EntityComponent entity) => game.Input.PointOf(entity);

    private static string nameOf(EntityComponent entity) => entity.GetAttribute(VantrelAttributes.Name).Value?.DisplayText ?? "";
}
