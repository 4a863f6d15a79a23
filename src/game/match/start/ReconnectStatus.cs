using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.start;

/// <summary>Knows whether a match went on without the player. The server tells it right after the sign-in.</summary>
public sealed class ReconnectStatus : Component, IConnectedService
{
    public enum MatchStatus
    {
        NoMatch = 0,
        InProgress = 1,
        Reconnecting = 2,
    }

    public MatchStatus Status { get; set; }

    /// <summary>Null if there is none.</summary>
    public GameID? InProgressGame { get; private set; }

    /// <summary>Takes the player back into the match.</summary>
    /// <returns>Whether there is one. If it is over by now, they get to the home screen.</returns>
    public bool ReconnectIfNeeded()
    {
        if (Status != MatchStatus.InProgress)
        {
            return false;
        }

        CommandUtil.Execute(new PlayReconnectGame(InProgressGame!));
        ClearInProgressGame();
        return true;
    }

    public void Remember(GameID game) => (InProgressGame, Status) = (game, MatchStatus.InProgress);

    public void ClearInProgressGame() => (InProgressGame, Status) = (null, MatchStatus.NoMatch);

    void IConnectedService.Connect(SessionProvider session) => session.AddListener<PlayerStillInGame>(remember);

    private void remember(PlayerStillInGame message) => Remember(message.GameID!);
}
