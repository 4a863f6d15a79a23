using vantrel.server.accounts;
using vantrel.server.matches.messages;
using vantrel.server.matches.telling;
using vantrel.server.quests;

namespace vantrel.server.matches.aftermath;

/// <summary>
/// Decides which matches bring their players anything. Two people who agree can let each other win as often and as fast as they like, by whatever
/// way a match can end. So matches between people have to take as long as playing does, and the same two bring each other something only so often a
/// day. Whoever really plays notices neither: what a match takes longer does for others that are soon over, as when an opponent gives up.
/// </summary>
/// <param name="Saved">For how long the player has played with people beyond what their matches needed.</param>
/// <param name="Day">Of the game.</param>
/// <param name="Matches">Those of that day that have counted, by the opponent.</param>
internal sealed record FairPlay(TimeSpan Saved, int Day, Dictionary<Guid, int> Matches)
{
    /// <summary>With the same person on one day: more than an evening of playing each other.</summary>
    public const int Most = 20;

    private const string note = "fairPlay";

    /// <summary>What a match takes at least, one with another.</summary>
    private static readonly TimeSpan needed = TimeSpan.FromMinutes(3);

    /// <summary>The very first can be a quick one.</summary>
    private static readonly TimeSpan savedAtFirst = TimeSpan.FromMinutes(1);

    private static readonly TimeSpan mostSaved = TimeSpan.FromMinutes(15);

    /// <summary>Whether a match counts that is over now. To be asked once for each of its players, together with what follows.</summary>
    public static bool Count(LocalServer server, Account account, Game game, Deeds deeds)
    {
        if (deeds.HasGivenUpAtOnce)
        {
            return false;
        }

        // Challenges bring nothing that could be had twice.
        if (game.For.IsTrial || game.For.Feature == "FriendChallenge" || game.Players.Any(static player => !player.IsPerson))
        {
            return true;
        }

        var (day, opponent) = (server.Calendar.DayOf(account), game.Players.First(player => player.AccountID != account.ID).AccountID);
        var before = account.Note<FairPlay>(note) ?? new FairPlay(savedAtFirst, day, []);
        var matches = before.Day == day ? before.Matches : [];
        var time = before.Saved + (server.Time.GetUtcNow() - DateTimeOffset.FromUnixTimeMilliseconds(game.Began));
        var count = matches.GetValueOrDefault(opponent);
        var counts = time >= needed && count < Most;

        if (counts)
        {
            time -= needed;
            matches[opponent] = ++count;
        }

        account.SetNote(note, new FairPlay(time < mostSaved ? time : mostSaved, day, matches));

        // Nobody has to wonder where their chest is.
        if (counts ? count == Most : count < Most && deeds.HasWon && Occasions.BringsChests(game.For.Feature))
        {
            server.Notices.Send(account, new NonPlaymatSystemMessage(counts ? "match.justforfun" : "match.toosoon"));
        }

        return counts;
    }
}
