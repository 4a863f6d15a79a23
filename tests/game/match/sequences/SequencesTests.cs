using vantrel.match.board;
using vantrel.match.combat;
using vantrel.match.flow;
using vantrel.match.sequences.fights;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.rendering.animators;
using vrk.core.services;

namespace vantrel.match.tests.sequences;

/// <summary>The scene "test/Sequences", in which all that a server can tell is shown.</summary>
public sealed class SequencesTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly TestSequences scene;

    public SequencesTests()
    {
        game.Open("test/Sequences");
        game.RunFrames(3);
        scene = game.Find<TestSequences>();
    }

    private static VantrelEntities match => AnimationMatchData.Find().Entities!;

    public void Dispose() => game.Dispose();

    /// <summary>No effect may hold up the match, or leave anything behind.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhateverHappens_IsShownToItsEnd(bool isTheirs)
    {
        if (isTheirs)
        {
            scene.TurnRound();
        }

        foreach (var name in scene.Names)
        {
            scene.Play(name);
            playToTheEnd();
            game.RunFrames(60);
            Assert.True(game.All<RenderAnimator>().Count + game.All<StrikeMotion>().Count == 0, $"{name} has left an effect behind.");
            Assert.DoesNotContain(match.All.Values, Finder.FindOrThrow<DeathPredictor>().IsWaitingForReconcile);
        }
    }

    /// <summary>The opponent's card is shown large, so that it can be read. The unit that it becomes isn't.</summary>
    [Fact]
    public void OpponentsUnit_IsNeverLargerThanOthers()
    {
        scene.TurnRound();
        scene.Play("Unit");

        while (Finder.FindOrThrow<MatchCommandQueue>().Active)
        {
            game.RunFrame();
            Assert.All(game.All<ShadeByPlaymatLight>(), static unit => Assert.InRange(unit.Transform.LossyScale.X, 0.5f, 1.4f));
        }
    }

    private void playToTheEnd() => game.RunUntil(() => !Finder.FindOrThrow<MatchCommandQueue>().Active);
}
