namespace vantrel.tournaments.data;

/// <summary>How the player gets into a round.</summary>
public sealed class TournamentPlayerRoundResultData(TournamentPlayerRoundResultData.ResultType result) : DataComponent
{
    public enum ResultType
    {
        Qualified,
        Bye,
    }

    public ResultType Result => result;
}
