/*
 * Gathers scores, top places, names and bounties for the player and their friends into one
 * message. It first reduces each ladder's board to these people, then builds a list of numbered
 * attributes for each person from those reduced boards.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.leagues;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.leagues;

/// <summary>Asks how the player and their friends stand.</summary>
internal sealed class VantrelRequestFriendAttributes : Request
{
    /// <summary>The numbers of a ladder's attributes: the score, and the place among those in the highest league.</summary>
    private static readonly (string Board, int Score, int Place)[] ladders =
    [
        ("LimitedLeaderboard", 400601, 400651),
        ("RankedLeaderboard", 400600, 400649),
        ("ExpeditionLeaderboard", 4006001, 4006491),
    ];

    protected override void Answer(Session session, Account account)
    {
        var leagues = session.Server.Leagues;
        // The player comes first and is treated like a friend from here on. Keys must be unique,
        // so this relies on nobody being their own friend.
        var friends = session.Server.Friends.Of(account).Prepend(account).ToDictionary(static one => one.ID);
        // Indexing the entries by account once saves a search through the board for each person.
        var boards = ladders
            .Select(ladder => (ladder.Score, ladder.Place, Entries: leagues.Boards.Of(ladder.Board, account).Where(one => friends.ContainsKey(one.AccountID))
                .ToDictionary(static one => one.AccountID)))
            .ToArray();
        // The last league counts as the highest, so the ladder's leagues must be in rising order.
        var highest = leagues.Ladder.Leagues[^1].From;
        // If the highest league begins at 1000, a score of 1200 at rank 3 on the first ladder
        // gives 400601 = 1200 and 400651 = 3. A score of 900 gives only the first. Without an
        // entry the score is -1 and the comparison with null is false, so no place is sent.
        session.Send(new VantrelFriendAttributes([.. friends.Values.Select(one => new FriendAttributes(one.ID,
        [
            new(AccountAttributes.ScreenName, one.Read<string>(AccountAttributes.ScreenName) ?? one.Username),

            // Clients take whoever has no score for one of the best.
            .. boards.Select(board => new GameAttribute(board.Score, board.Entries.TryGetValue(one.ID, out var entry) ? (int)entry.Score : -1)),
            .. boards.Where(board => board.Entries.GetValueOrDefault(one.ID)?.Score >= highest)
                .Select(board => new GameAttribute(board.Place, board.Entries[one.ID].Rank)),
            .. GameAttribute.IfAny(
                AccountAttributes.HasBounty, one.Read<bool>(AccountAttributes.HasBounty) || session.Server.Companions.Find(one.ID)?.HasBounty == true),
        ]))]));
    }
}

internal sealed record VantrelFriendAttributes(FriendAttributes[] FriendAttributes);

internal sealed record FriendAttributes(Guid AccountID, [property: JsonPropertyName("friendAttributes")] GameAttribute[] Attributes);
