/*
 * Joins a phrase for the wins and one for the losses into a localized sentence, from the counts in
 * RoundListData.
 */
namespace vantrel.runs;

/// <summary>Says how a run stands.</summary>
public static class RunWords
{
    /// <summary>Such as "3 wins, 1 loss".</summary>
    public static string RecordOf(RoundListData rounds) => L.LT(
        "runs.record", count(rounds.GetCurrentNumCompletedRounds(), "runs.win", "runs.wins"),
        count(rounds.GetCurrentNumLostRounds(), "runs.loss", "runs.losses"));

    /// <summary>
    /// Only 1 takes the singular; 0 reads like 2.
    /// </summary>
    private static string count(int number, string one, string many) => L.LT(number == 1 ? one : many, number);
}
