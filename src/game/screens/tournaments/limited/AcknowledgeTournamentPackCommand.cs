/*
 * Acknowledges one pack of a tournament entry and offers its cards as NewArchetypes. The execute
 * method looks the pack up in availablePacks, sends the request that fits a legacy or a newer
 * tournament, and passes the outcome to show. The cards come from the local pack data, and the
 * answer only decides whether they or an error are set.
 */
using System.Collections;
using vantrel.packOpening;
using vantrel.tournaments.data;
using vantrel.tournaments.messages;
using vantrel.tournaments.older;
using vantrel.tournaments.records;
using vrk.core.archetypes;

namespace vantrel.tournaments.limited;

/// <summary>Opens a pack of a run. What is in it was known before.</summary>
public sealed class AcknowledgeTournamentPackCommand(Guid packID, TournamentPacksData availablePacks) : Command, IArchetypeRequest
{
    public IReadOnlyList<ArchetypeID> NewArchetypes { get; private set; } = [];

    public string? Error { get; private set; }

    /// <summary>
    /// Only the pack IDs are compared, not the entries.
    /// </summary>
    public bool IsDuplicateRequest(IArchetypeRequest other) => other is AcknowledgeTournamentPackCommand pack && pack.isFor(packID);

    protected override IEnumerator execute()
    {
        var entry = availablePacks.EntryID;

        // An unknown pack, or an entry without a tournament, ends the command before a request is
        // sent, and NewArchetypes stays empty.
        if (availablePacks.Packs.FirstOrDefault(pack => pack.PackID == packID) is not { } opened
            || VantrelTournamentUtil.TournamentIDForEntry(entry) is not { } tournament)
        {
            Error = $"Couldn't find unacknowledged pack with packID {packID}";
            yield break;
        }

        if (VantrelTournamentUtil.IsLegacyTournament(tournament))
        {
            var older = new AskOlderTournament<PackAcknowledged>(
                new AcknowledgePack(entry, packID), answer => entry.Equals(answer.EntryID) && answer.PackID == packID);
            yield return older;
            show(opened, isOver: older.SuccessResponse is null);
            yield break;
        }

        var request = new AskTournament<TournamentV2PackAcknowledged>(
            tournament, new TournamentV2AcknowledgePack(tournament, entry, packID), answer => entry.Equals(answer.PlayerID) && answer.PackID == packID);
        yield return request;
        show(opened, isOver: request.SuccessResponse is null);
    }

    /// <summary>
    /// Sets both results together: success clears Error, and a missing success response empties the
    /// cards, so an error never comes with cards.
    /// </summary>
    private void show(UnacknowledgedPack opened, bool isOver)
    {
        NewArchetypes = isOver ? [] : opened.Contents;
        Error = isOver ? "tournament.error.tournament_over" : null;
    }

    private bool isFor(Guid pack) => packID == pack;
}
