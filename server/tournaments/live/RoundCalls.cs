/*
 * Makes one appointment per match, sixty seconds ahead, under the match's own ID, so that Dismiss
 * in RoundPeople can cancel it by that ID. Each person gets a call and a forced start that name
 * their opponent. When the appointment begins, it hands back the people invited, and their decks,
 * a computer opponent if only one person was invited, and the game are put together from the round
 * as it stood at the call.
 */
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations.tournaments;
using vantrel.server.decks;
using vantrel.server.matches;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;

namespace vantrel.server.tournaments.live;

/// <summary>Calls people to their matches of a live round, and begins them.</summary>
internal sealed class RoundCalls(LocalServer server)
{
    /// <summary>Has those who play a match come to it.</summary>
    public void Make(Shard shard, LiveRoundMatch match, IReadOnlyList<(Account Account, TournamentRun Run)> people)
    {
        var time = server.Time.GetUtcNow() + LiveRules.Call;
        server.Appointments.Make(new Appointment(match.GameID, time, [.. people.Select(one => invite(one.Account, one.Run))])
        {
            // Looks the round up again by its ID, so a match that has been decided or begun since
            // the call no longer counts as awaited.
            IsAwaited = () => server.LiveRounds.IsAwaited(shard.ID, match.GameID),
            Begin = appointment => beginMatch(shard, match, appointment),
        });

        Invited invite(Account account, TournamentRun run)
        {
            // With seats 3 and 6 in the match, the run in seat 3 is told of 6, and the other of 3.
            var opponent = shard.Players[match.One].Run == run.ID ? match.Other!.Value : match.One;
            var standing = TournamentV2Standing.Of(shard, opponent);
            return new(account)
            {
                Call = new TournamentV2MatchReady(
                    match.GameID, time.ToUnixTimeMilliseconds(), shard.Tournament, run.ID, standing,
                    server.Tournaments.Find(shard.Tournament)?.Of.Decks == DeckSource.Each ? DeckFormat.Constructed.ID : null),
                ForcedStart = new TournamentV2GameForceStarting(shard.Tournament, run.ID, standing, match.GameID),
            };
        }
    }

    private void beginMatch(Shard shard, LiveRoundMatch match, Appointment appointment)
    {
        var (cards, sides) = (server.Cards, new List<PlayerSetup>());
        var players = new List<Participant>();
        var opening = null as string;

        foreach (var invited in appointment.People)
        {
            // Read again, because the run may have changed since the call. Runs that are no longer
            // active are found too; they are dealt with at the end.
            var run = TournamentRuns.Of(invited.Account).Last(run => run.Tournament == shard.Tournament);
            var deck = run.Deck ?? PlayerDecks.AnyOf(invited.Account, cards);

            // Whoever hasn't built one of their picks gets the best that there is.
            sides.Add(run.Collection.Length > 0 && !DeckRules.Check(deck, DeckFormat.Draft, invited.Account, cards).Valid
                ? new PlayerSetup(server.TournamentDrafts.BestOf(run.Collection))
                : PlayerSetup.Of(deck, cards.Set));
            players.Add(Participants.PersonOf(invited.Account, cards, deck));
            opening = run.Opening;
        }

        var setup = server.Matches.AnySetup(sides[0].Deck) with { One = sides[0] };

        if (players.Count == 1)
        {
            // A stored opening replaces the whole setup, the person's side included, and then no
            // drafted deck is put in for the computer.
            setup = opening is null ? setup : MatchRecord.Parse(opening, cards.Set).Setup;
            var seated = shard.Players[shard.Players[match.One].AccountID == players[0].AccountID ? match.Other!.Value : match.One];
            // Counts only the seats without a run: if the computer has seats 1 and 3, seat 3 gives
            // place 1.
            var place = shard.Players.Where(static player => player.Run is null).Index().First(one => one.Item == seated).Index;
            setup = opening is null && server.TournamentDrafts.DeckOf(shard.ID, place) is { } picked ? setup with { Other = new PlayerSetup(picked) } : setup;
            var computer = Participants.Computer(cards.Set, players[0], setup);
            // The computer bears the account of its seat, because RoundResults compares account
            // IDs to tell which seat has won or is the favorite.
            players.Add(computer with
            {
                AccountID = seated.AccountID,
                Name = seated.Name,
                Avatar = new Portrait(avatarOf(seated.Picture) ?? computer.Avatar.ID, seated.Picture),
            });
        }
        else
        {
            setup = setup with { Other = sides[1] };
        }

        var begun = server.Matches.BeginSet(
            new Game(match.GameID, players)
            {
                For = new Purpose("Event") { IsTimed = true, Options = new Dictionary<string, string> { [Tournaments.Option] = $"{shard.Tournament}" } },
            }, setup);

        // Whoever has given up the cup in this very moment has lost the match before there was one.
        foreach (var (seat, invited) in appointment.People.Index())
        {
            // People were added to the players in this order, before any computer, so their index
            // here is also their seat.
            if (!TournamentRuns.Of(invited.Account).Exists(run => run.IsActive && run.Shard == shard.ID))
            {
                begun.GiveUp(seat);
            }
        }

        Guid? avatarOf(string picture) => cards.Set.Belongings.FirstOrDefault(one => one.Kind == BelongingKind.Avatar && Pictures.Of(one) == picture)?.ID;
    }
}
