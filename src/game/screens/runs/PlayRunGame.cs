using System.Collections;
using vantrel.decks.select;
using vantrel.match.start;
using vrk.core.errors;
using vrk.core.matchmaking;

namespace vantrel.runs;

/// <summary>A match of a run against the computer. Who asks too early asks again by themselves.</summary>
/// <inheritdoc cref="PlayGameCommand"/>
public abstract class PlayRunGame(Func<bool, SelectDeck>? selectDeckGenerator = null) : PlayGameCommand(selectDeckGenerator)
{
    protected override bool CancelAllowed => shouldRetry;

    protected override IEnumerator getPreMatchRequestCommand(bool isRetry) => new Wait(isRetry ? RETRYPVEDELAY : DEFAULTPVEDELAY).WithInterrupt();

    protected override IEnumerator onMatchRequestError(ErrorInfo error)
    {
        shouldRetry = error.Code == MatchmakingErrorCodes.JOINED_QUEUE_TOO_QUICKLY;
        yield break;
    }
}
