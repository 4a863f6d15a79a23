using vantrel.match.observing;

namespace vantrel.tournaments.live;

/// <summary>Leads staff to the matches that the server has them watch.</summary>
public sealed class AdminObserverGameMessageHandler : Component, IConnectedService
{
    void IConnectedService.Connect(SessionProvider session) => session.AddListener<AdminObserveMatch>(observe);

    private static void observe(AdminObserveMatch message) =>
        ForcedStarts.Enter(message.GameID!, () => new PlayForcedAdminObserverGame(message.GameID!));
}
