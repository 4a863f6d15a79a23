using vrk.core.errors;
using vrk.core.match;
using vrk.core.matchmaking.messages;

namespace vrk.core.matchmaking;

/// <summary>What has come of one request for a match. Whoever made it can keep this, also when the next request is made.</summary>
/// <param name="request">Null for a match that the server began by itself.</param>
public sealed class MatchmakingState(IRequest? request)
{
    private WaitStatus? wait;

    public IRequest? Request => request;

    public Statuses Status { get; private set; }

    /// <summary>Success unless the request failed.</summary>
    public ErrorInfo Error { get; private set; }

    /// <summary>Whether the other player said no, or can't say anything any more.</summary>
    public bool Rejected { get; private set; }

    /// <summary>Why they didn't take it, as far as that is known.</summary>
    public MatchRequestFailureType Refusal { get; private set; }

    /// <summary>Null until there is a match.</summary>
    public GameID? GameID { get; private set; }

    /// <summary>The match that there is or that was asked for; null as long as it can be any.</summary>
    public GameID? Game => GameID ?? (request as IRequestForGame)?.GameID;

    /// <summary>Null unless the player waits, and for requests that tell nothing of it.</summary>
    public WaitStatus? Wait => Status == Statuses.Waiting ? wait : null;

    /// <summary>Whether no other request can be made.</summary>
    public bool IsActive => IsRequesting || Status == Statuses.InGame;

    /// <summary>Whether there is no match yet, but may be one soon.</summary>
    public bool IsRequesting => Status is Statuses.Requesting or Statuses.Waiting or Statuses.Canceling or Statuses.ReadyForGame;

    public override string ToString() => $"[State: Request={Request}, Status={Status}, Wait={Wait}, GameID={GameID}, Error={Error}]";

    internal void BeginWait(WaitStatus? status)
    {
        expect(Statuses.Requesting);
        (Status, wait) = (Statuses.Waiting, status);
    }

    internal void BeginCancel() => Status = Statuses.Canceling;

    internal void Cancel()
    {
        expect(Statuses.Canceling);
        Status = Statuses.Canceled;
    }

    /// <summary>Another match takes the place of the one that was asked for.</summary>
    internal void GiveWay()
    {
        if (IsRequesting)
        {
            Status = Statuses.Canceled;
        }
    }

    /// <summary>The other player doesn't want to, or can't have the match any more.</summary>
    internal void BeRefused(bool isRejected, MatchRequestFailureType why)
    {
        if (Status is Statuses.Waiting or Statuses.Canceling)
        {
            (Status, Rejected, Refusal) = (Statuses.Canceled, isRejected, why);
        }
        else
        {
            Fail(MatchmakingErrorCodes.UNEXPECTED_MATCH_REQUEST_REJECTED);
        }
    }

    internal void BeReady(GameID game)
    {
        expect(Statuses.Waiting);
        (Status, GameID) = (Statuses.ReadyForGame, game);
    }

    /// <summary>There is a match, whatever the player wanted meanwhile.</summary>
    internal void Play(GameID game) => (Status, GameID) = (Statuses.InGame, game);

    internal void End()
    {
        expect(Statuses.InGame);
        Status = Statuses.GameOver;
    }

    internal void Fail(ErrorInfo error) => (Status, Error) = (Statuses.Error, error);

    private void expect(Statuses status)
    {
        if (Status != status)
        {
            throw new InvalidOperationException($"Expecting state {status} while in state {Status}.");
        }
    }
}
