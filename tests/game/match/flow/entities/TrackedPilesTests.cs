/*
 * Plays on until the deck tracker has counted one drawn card, then lets the client replay the past
 * and checks that the count is still one.
 */
using vantrel.decks.tracker;
using vantrel.match.hud;
using vantrel.match.sequences.replay;
using vantrel.server;
using vrk.core.decks.tracker;

namespace vantrel.match.tests.flow.entities;

/// <summary>What those who watch a player hear of the cards that come and go.</summary>
public sealed class TrackedPilesTests
{
    [Fact]
    public void WhatThePlayerSeesOnceMore_IsCountedOnce()
    {
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        var tracker = game.AddService<DeckTrackerProvider>();
        tracker.DeckTrackerSource = new VantrelDeckTrackerSource();
        game.Begin("1 30x1.1;hand=1.1 30x1.3;hand=1.3 1.begins");
        game.WaitForQuestion();
        game.Find<PhaseButton>().ContinueAction();
        game.WaitForThreads(() => drawn() == 1, HeadlessGame.FrameTime, "the next turn");
        game.WaitForQuestion();

        var past = Finder.FindOrThrow<ReplayState>();
        past.Toggle();
        // The replay must be seen to begin first, or the next wait could be over before anything
        // was replayed.
        game.WaitForThreads(() => ReplayState.IsReplaying, HeadlessGame.FrameTime);
        game.WaitForThreads(() => !past.Replaying, HeadlessGame.FrameTime);
        Assert.Equal(1, drawn());

        // Sums over the whole list, so a second count on any card would show.
        int? drawn() => tracker.DeckList.Sum(static card => card.Card.RemovedCount);
    }
}
