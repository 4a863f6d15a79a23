using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.tournaments.run;

/// <summary>Says how a run stands, such as "3 wins, 1 loss".</summary>
public sealed class RunWords : Subscriber<TournamentProgressData>
{
    protected override void modelChanged() =>
        this.GetComponentOrThrow<Text>().Value = TournamentWords.Record(Math.Max(0, Model!.RoundWins), Math.Max(0, Model.CurrentRoundLosses));
}
