using System.Collections;
using vantrel.match.flow;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;

namespace vantrel.match.end;

/// <summary>
/// Gives up the current game. Whatever was still to be shown of it is dropped, unless another game of the same match can follow: that is
/// told behind it.
/// </summary>
public sealed class ResignGameCommand : Command
{
    protected override IEnumerator execute()
    {
        var match = Finder.FindOrThrow<CurrentMatch>();

        if (match.Resigned || match.EndAnimating || match.GameID is not { } game)
        {
            yield break;
        }

        if (match.MultigameMatch && !match.IsObserving)
        {
            SessionProvider.Find().Write(new ResignGame(game, match.GameNumber));
            yield break;
        }

        Selection.Get().EndOffer();
        MatchQueues.Find().Clear(game);
        Finder.FindOrThrow<MatchCommandQueue>().Clear();
        match.Resign();

        CommandUtil.Execute(match.IsObserving ? leave(match, game) : showEnd(match));
    }

    /// <summary>The server says when the player is out. They get there also if it never does.</summary>
    private static IEnumerator leave(CurrentMatch match, GameID game)
    {
        var wait = new WaitForAllEndOfGameMessages();
        yield return wait;

        if (wait.Status.Failed || match.ObservingMsg is null)
        {
            match.MatchAnimationEnded(game);
            match.GoOn();
        }
    }

    private static IEnumerator showEnd(CurrentMatch match)
    {
        var wait = new WaitForAllEndOfGameMessages();
        yield return wait;

        if (wait.Status.Succeeded)
        {
            yield return new EndGame(match.EndMsg!);
        }
        else
        {
            // A server that doesn't let go of the match would let the player into no other one.
            SessionProvider.Find().Terminate(ZarnSession.DisconnectReasons.Timeout);
        }
    }
}
