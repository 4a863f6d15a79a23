/*
 * Raises a player's influence or health and then tells the report, if there is one.
 */
using vantrel.server.cards;
using vantrel.server.matches.happenings;

namespace vantrel.server.matches.plays;

/// <summary>What players get.</summary>
internal static class Gaining
{
    public static void GainInfluence(this Match match, int seat, Color color)
    {
        match.Players[seat].AddInfluence(color);
        match.Report?.Tell(new InfluenceGained(seat, color));
    }

    /// <summary>Health may rise above what players begin with.</summary>
    public static void GainHealth(this Match match, int seat, int amount, Scope told)
    {
        match.Players[seat].Health += amount;
        // The caller's scope comes first and Over last, so the look at the player lies between
        // them, with the health already changed.
        match.Report?.Tell(told);
        match.Report?.LookAt(Entity.Player(seat));
        match.Report?.Tell(Over.Instance);
    }
}
