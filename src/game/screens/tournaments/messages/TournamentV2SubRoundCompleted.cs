/*
 * Reports that a part of a round has ended and how long the pause is.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>A part of a live round is over.</summary>
public sealed class TournamentV2SubRoundCompleted : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    /// <summary>
    /// A length of time, not a moment; zero if the message has none.
    /// </summary>
    [JsonName("DelayBetweenRounds")]
    public TimeSpan DelayBetweenRounds { get; set; }
}
