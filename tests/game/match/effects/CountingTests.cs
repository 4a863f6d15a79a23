/*
 * Plays one scripted match on a local server and checks the numbers drawn on units that count
 * spells and turns. The script puts both units on the board; the test reads their texts, casts a
 * spell at the opponent and passes on, looking again after each step. A local helper answers
 * whatever the game asks until no offer is left. Each play needs a question to be waiting, so
 * WaitForQuestion comes first.
 */
using vantrel.match.effects.conditions;
using vantrel.match.state;
using vantrel.server;
using vrk.core.match;
using vrk.core.match.selection.choices;
using vrk.engine.drawing;

namespace vantrel.match.tests.effects;

/// <summary>Units on the board that count, in a match on the local server.</summary>
public sealed class CountingTests
{
    /// <summary>One has an ability with every third spell, the other in every third turn, of which the first has begun.</summary>
    [Fact]
    public void UnitsThatCount_SayHowFarTheyAre()
    {
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("1 30x1.1;health=25;power=7x1.1;hand=1.11;play=2.28,2.29 30x1.3;health=25 1.begins");
        game.WaitForQuestion();
        Assert.Contains("0/3", game.Texts());
        // The turn counter runs down: of three turns one has begun, so 3 - 1 = 2 are left. The
        // spell counter runs up from 0/3.
        Assert.Contains("2", turns());

        play(AnimationMatchData.Find().Entities!.Player1.Hand!.Children[0].EntityID, game.Match!.Entities!.Player2.Player!.EntityID);
        game.WaitForThreads(() => game.Texts().Contains("1/3"), HeadlessGame.FrameTime);

        game.WaitForQuestion();
        play();
        game.WaitForThreads(() => turns().Contains("1"), HeadlessGame.FrameTime);

        // Takes the first ability whenever an action is asked for, and hands the choices out in
        // order to the entity lists. Once they are used up, offers are advanced with nothing
        // picked, so play() without arguments just moves the match on. While choices are left, a
        // question that isn't about an action must be an entity list, or the cast throws.
        void play(params EntityID[] choices)
        {
            var left = new Queue<EntityID>(choices);

            while (game.Selection.CurrentOffer is { } offer)
            {
                if (offer.Current is IActionSelection action)
                {
                    action.Select(action.AvailableAbilities[0].ActionID!);
                }
                else if (left.TryDequeue(out var choice))
                {
                    ((IEntityListSelection)offer.Current).Select(choice);
                }

                offer.Advance();
            }
        }

        IEnumerable<string> turns() => game.All<AnimatePersistedEffectCounter>().Select(static counter => counter.Object.GetComponentInChildren<Text>()!.Value);
    }
}
