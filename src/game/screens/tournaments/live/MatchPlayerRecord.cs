using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.tournaments.live;

/// <summary>Says how often somebody has won and lost, if that is known.</summary>
public sealed class MatchPlayerRecord : Subscriber<TournamentMatchPlayerData>
{
    private Text text = null!;

    protected override void start() => text = this.GetComponentOrThrow<Text>();

    protected override void modelChanged() => text.Value = Model is { Wins: { } wins, Losses: { } losses } ? L.LT("tournaments.live.record", wins, losses) : "";
}
