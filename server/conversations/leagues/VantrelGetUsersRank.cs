/*
 * Finds the player's own entry on each known board that was asked for, skipping null, unknown and
 * repeated names.
 */
using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.leagues;
using vantrel.server.sessions;

namespace vantrel.server.conversations.leagues;

/// <summary>Asks for the player's own place on each board.</summary>
internal sealed class VantrelGetUsersRank : Request
{
    public required string[] BoardNames { get; init; }

    /// <summary>
    /// Whoever isn't on a board still gets an entry, with -1, an empty text and 0, so each accepted
    /// name has a value in the answer.
    /// </summary>
    protected override void Answer(Session session, Account account) => session.Send(new LeaderBoardUserRank(BoardNames.OfType<string>()
        .Where(Boards.Ladders.ContainsKey)
        .Distinct()
        .ToDictionary(static name => name, name => session.Server.Leagues.Boards.Of(name, account).FirstOrDefault(one => one.AccountID == account.ID)
            ?? new LeaderBoardEntry(account.ID, People.NameOf(account), -1, "", 0))));
}

internal sealed record LeaderBoardUserRank(Dictionary<string, LeaderBoardEntry> Entries);
