/*
 * Leads one known match through the steps of PlayGameCommand with a Reconnect request, and listens
 * on the session for the end of that match while they run. The request is kept in a field because
 * the right to cancel and the handling of a failure both read flags that it sets while it waits. A
 * failure ends in a prompt, unless the player left by their own choice.
 */
using System.Collections;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.messages;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Leads the player back into a match that went on without them. If it has just ended they read how.</summary>
public sealed class PlayReconnectGame(GameID game) : PlayGameCommand
{
    private Reconnect? request;

    /// <summary>What stands above the news that it has ended; null if nobody has said how.</summary>
    private string? result;

    protected override GameModes GameMode => GameModes.None;

    /// <summary>
    /// False before getMatchRequest has run, and while the request has waited for less than 30
    /// seconds.
    /// </summary>
    protected override bool CancelAllowed => request is { CanBeLeft: true };

    protected override VtrScenes CancelScene => VtrScenes.Landing;

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        session.AddListener<VantrelGameCompleted>(hear);

        try
        {
            foreach (var step in base.execute())
            {
                yield return step;
            }
        }
        finally
        {
            session.RemoveListener<VantrelGameCompleted>(hear);
        }
    }

    protected override IFailable getMatchRequest(SelectDeck? selection) => request = new Reconnect(game);

    protected override IEnumerator postMatchRequestWhenFailed(IFailable failed)
    {
        // A request that was never made counts as not left, so that failure is shown too.
        if (request is not { WasLeft: true })
        {
            var isOver = failed.Status.Code == MatchmakingErrorCodes.GAME_DOES_NOT_EXIST;
            yield return new DisplayVantrelPrompt(
                VantrelModalScope.Session,
                isOver ? new OkPrompt("reconnect.failed", result) : new OkPrompt(BaseSelectDeck.DescribeRefusal(failed.Status)));
        }
    }

    private void hear(VantrelGameCompleted message)
    {
        if (message.GameID == game)
        {
            // An account that the results don't name gives null, which ends in the last arm as an
            // unknown word does.
            result = message.GameResults.GetValueOrDefault(AccountProvider.Find().Account.AccountID) switch
            {
                "Win" => "match.result.victory",
                "Loss" => "match.result.defeat",
                "Draw" => "match.result.draw",
                _ => null,
            };
        }
    }
}
