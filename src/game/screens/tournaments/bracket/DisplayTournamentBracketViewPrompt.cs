/*
 * Gathers what a prompt needs to show one round of a tournament, and opens it. The command puts
 * the round's title, a clone of the round, the tournament's times and an object for its matches
 * into one composition, asks the session for the current view, and then hands over to the prompt.
 */
using System.Collections;
using vantrel.data;
using vantrel.prompts;
using vantrel.tournaments.data;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.bracket;

/// <summary>Shows how a live round stands.</summary>
/// <param name="entryID">The player's run; null to show anybody.</param>
public sealed class DisplayTournamentBracketViewPrompt(TournamentID tournamentID, TournamentEntryID? entryID, TournamentRoundData roundData) : Command
{
    /// <returns>Null for a round that isn't live.</returns>
    public static TournamentSynchronousRoundsData? Make(TournamentID id, TournamentRoundData round, TournamentShardID? shard) => round.PairingStrategy switch
    {
        TournamentV2SynchronousPairingStrategies.SingleElimination => new TournamentBracketData(id, round.RoundID, shard),
        TournamentV2SynchronousPairingStrategies.Swiss => new TournamentSwissData(id, round.RoundID, shard),
        _ => null,
    };

    protected override IEnumerator execute()
    {
        var provider = TournamentsV2Provider.Find();
        // Stays null if no entry is found. The match data and the request below both get this same
        // value, so they speak of the same shard.
        var shard = provider.GetEntry(entryID)?.ShardID;
        var data = new DataComposition(
            new BasicName(VantrelTournamentUtil.GetDescriptionData(tournamentID)?.GetRound(roundData.RoundID).Title ?? ""), roundData.Clone());

        if (provider.GetTournamentDefinition(tournamentID) is { } tournament)
        {
            data.Add(new TournamentTimeData(tournament, specificRound: -1));
        }

        // For any other pairing strategy Make returns null, and the prompt opens without match
        // data.
        if (Make(tournamentID, roundData, shard) is { } rounds)
        {
            data.Add(rounds);
        }

        // Has to come before the yield, as nothing after that runs until the command is resumed.
        SessionProvider.Find().Write(new GetTournamentV2SynchronousView(tournamentID, roundData.RoundID!, shard));
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new TournamentBracketViewPrompt(data));
    }
}
