/*
 * Starts from a returning player and records each listed puzzle as a node of campaign progress.
 */
using vantrel.server.accounts;
using vantrel.server.campaigns;

namespace vantrel.server.situations;

/// <summary>Has solved all puzzles but the last one.</summary>
internal sealed class OnePuzzleLeft : Situation
{
    /// <summary>
    /// Each name becomes a node as it stands, so a puzzle that is renamed has to be renamed here
    /// too.
    /// </summary>
    private static readonly string[] solved =
    [
        "Room for Two", "The Other Shield", "One Size Fits Nobody", "Next Year's Harvest", "Old Friends", "Break the Glass",
        "A Frog at the Door", "On One Leg", "Weights and Measures", "The Party Is Over", "Leftovers",
    ];

    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        Progress.Begin(account, solved.Select(static name => new Node(name)));
    }
}
