using System.Collections;
using vrk.core.account;
using vrk.core.errors;
using vrk.core.matchmaking;

namespace vantrel.match.observing;

/// <summary>Asks whether the player can watch somebody's match. If so, it begins for him.</summary>
public sealed class JoinAsObserverCommand(AccountID player) : Command, IFailable
{
    private bool isAnswered;

    /// <summary>Why he can't; null if he can.</summary>
    public LocalizableText? ErrorMsg { get; private set; }

    public ErrorInfo Status => ErrorMsg is null ? ErrorInfo.NONE : new ErrorInfo { Code = 1, Exception = new InvalidOperationException(ErrorMsg.DisplayText) };

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        session.AddListener<MatchFound>(take);
        session.AddListener<ObserveGameError>(take);

        try
        {
            var state = MatchmakingProvider.Find().RequestMatch(new ObserveGameForAccountID(player));

            // Without a session there is no answer.
            while (!isAnswered && state.IsActive)
            {
                yield return null;
            }
        }
        finally
        {
            session.RemoveListener<MatchFound>(take);
            session.RemoveListener<ObserveGameError>(take);
        }
    }

    private void take(MatchFound message) => isAnswered = true;

    private void take(ObserveGameError message) => (ErrorMsg, isAnswered) = (message.Error, true);
}
