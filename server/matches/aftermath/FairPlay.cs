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

    /// <summary>Who gave up against the player at once on that day.</summary>
    public HashSet<Guid> Quitters { get; init; } = [];

    /// <summary>
    /// Whom the player doesn't meet in a queue before the next day: whoever gives up again and again would keep them from playing. Friends agree on whom they
    /// play, and can end that.
    /// </summary>
    public static IEnumerable<Guid> AvoidedBy(LocalServer server, Account account) => of(server, account, TimeSpan.Zero).Quitters
        .Where(id => server.Accounts.Find(id) is { } quitter && !server.Friends.Are(account, quitter));

    /// <summary>
    /// Whether a match counts that is over now: for both players or for neither. It goes by the time of the winner, who gets the most for it. To be
    /// asked once, together with what follows.
    /// </summary>
    /// <param name="server">Has the clock.</param>
    /// <param name="game">The match.</param>
    /// <param name="people">Those who have played it, without any who gave up at once: they get nothing, and pay nothing for it.</param>
    public static bool Count(LocalServer server, Game game, IReadOnlyList<(Account Account, Deeds Deeds)> people)
    {
        // Challenges bring nothing that could be had twice.
        if (people.Count == 0 || game.For.IsTrial || game.For.Feature == "FriendChallenge" || game.Players.Any(static player => !player.IsPerson))
        {
            return true;
        }

        var length = server.Time.GetUtcNow() - DateTimeOffset.FromUnixTimeMilliseconds(game.Began);
        var players = people.Select(one => (one.Account, one.Deeds, Play: of(server, one.Account, length), Opponent: opponentOf(one.Account))).ToArray();
        var matches = players.Max(static one => one.Play.Matches.GetValueOrDefault(one.Opponent));
        var counts = matches < Most && players.MaxBy(static one => (one.Deeds.HasWon, one.Play.Saved)).Play.Saved >= needed;

        foreach (var (account, deeds, play, opponent) in players)
        {
            var saved = play.Saved;

            if (counts)
            {
                saved = saved > needed ? saved - needed : TimeSpan.Zero;
                play.Matches[opponent] = matches + 1;
            }

            if (people.Count == 1)
            {
                play.Quitters.Add(opponent);
            }

            account.SetNote(note, play with { Saved = saved < mostSaved ? saved : mostSaved });

            // Nobody has to wonder where their chest is.
            if (counts ? matches + 1 == Most : matches < Most && deeds.HasWon && Occasions.BringsChests(game.For.Feature))
            {
                server.Notices.Send(account, new NonPlaymatSystemMessage(counts ? "match.justforfun" : "match.toosoon"));
            }
        }

        return counts;

        Guid opponentOf(Account account) => game.Players.First(player => player.AccountID != account.ID).AccountID;
    }

    /// <summary>How a player stands with a match that has just taken so long.</summary>
    private static FairPlay of(LocalServer server, Account account, TimeSpan length)
    {
        var day = server.Calendar.DayOf(account);
        var before = account.Note<FairPlay>(note) ?? new FairPlay(savedAtFirst, day, []);
        return before.Day == day ? before with { Saved = before.Saved + length } : new FairPlay(before.Saved + length, day, []);
    }
}
