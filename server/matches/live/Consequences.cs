using vantrel.server.accounts;
using vantrel.server.economy.ledger;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.quests;
using vantrel.server.rewards;
using vantrel.server.sessions;

namespace vantrel.server.matches.live;

/// <summary>What a match has for its players once it is over: its result, and whatever they get for it.</summary>
internal sealed class Consequences(LocalServer server, Table table, IReadOnlyList<Seat?> seats)
{
    private Game game => table.Game;

    /// <summary>Whether a match has ended for an account, at whichever server.</summary>
    public static bool HaveFollowed(Account account, Game game) => Ledger.Has(account, causeOf(game));

    /// <summary>All of it is stored together with the match's end, so that it counts once.</summary>
    /// <param name="result">How the match has ended.</param>
    /// <param name="free">Done as soon as that is stored: clients may ask for the next match when they hear of it.</param>
    public void Follow(MatchEnded result, Action free)
    {
        // To find out what they did takes too long for whoever has the database.
        MatchRecord[] games = [.. game.Series.Records.Select(readAgain).OfType<MatchRecord>(), table.Match.Record];
        Deeds?[] deeds = [.. seats.Select(seat => seat is null ? null : Deeds.Of(games, seat.Number, game.For.Feature, result.Winner == seat.Number))];

        if (!forgetMatch(() => follow(result, deeds, free)))
        {
            tellResults(result);
        }
    }

    /// <summary>Something went wrong. Clients know by the reason that nobody is to blame.</summary>
    /// <param name="sessions">Of the players. Those who aren't there hear of it when they come back.</param>
    public void TellOfFault(IReadOnlyList<Session?> sessions)
    {
        foreach (var seat in seats.OfType<Seat>())
        {
            foreach (var telling in seat.AllTellings)
            {
                telling.Say(new GameEnded([], game.Players.ToDictionary(static player => player.AccountID, static _ => "ServerCrash"), Draw: true));
            }

            seat.Send(results(null));
        }

        // Otherwise they would be led back into it.
        forgetMatch(() => server.Matches.Lose(game.Players.Where((_, seat) => sessions[seat] is null or { IsOver: true })));
    }

    private static string causeOf(Game game) => $"match {game.ID}";

    /// <returns>Whether the match's end could be written down at once, with what follows from it.</returns>
    private bool forgetMatch(Action together) => server.PatientWriter.Write("a match", () => server.KeptMatches.Forget(game.ID, together));

    private void tellResults(MatchEnded result)
    {
        foreach (var seat in seats.OfType<Seat>())
        {
            seat.Send(results(result));
        }
    }

    private VantrelGameCompleted results(MatchEnded? result) => Endings.Results(game, result, server.Time.GetUtcNow());

    /// <returns>Null if the cards are others by now. What was done with the old ones counts for nothing then, but the match does.</returns>
    private MatchRecord? readAgain(string record)
    {
        try
        {
            return Matches.Repeated(record, server.Cards.Set);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    private void follow(MatchEnded result, Deeds?[] deeds, Action free)
    {
        // Some may have left the game for good.
        var people = seats.OfType<Seat>()
            .Select(seat => (Seat: seat, Account: server.Accounts.Find(game.Players[seat.Number].AccountID)!, Deeds: deeds[seat.Number]!))
            .Where(static one => one.Account is not null)
            .ToArray();

        // Another server that shares the file has gone on with it as well, and was first.
        if (people.Any(one => HaveFollowed(one.Account, game)))
        {
            tellResults(result);
            return;
        }

        var counts = FairPlay.Count(server, game, [.. people.Where(static one => !one.Deeds.HasGivenUpAtOnce).Select(static one => (one.Account, one.Deeds))]);

        foreach (var (seat, account, done) in people)
        {
            var told = results(result);
            var played = new Played(server, game, account, result)
            {
                Deeds = done, Setup = table.Match.Record.Setup, Counts = counts && !done.HasGivenUpAtOnce,
            };
            Aftermath.FollowAll(played, told);
            account.Database.OnceStored(free);
            Offer[] offers = [.. told.OffersBefore, .. told.Rewards.Count > 0 ? [told] : Array.Empty<Offer>()];

            // Also where there is nothing to give: what was entered follows once.
            server.Rewards.Grant(account, causeOf(game), offers);

            if (told.Rewards.Count == 0)
            {
                account.Database.OnceStored(() => seat.Send(told));
            }

            account.Database.OnceStored(played.FollowUp);
        }
    }
}
