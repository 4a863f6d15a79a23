using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.matches;

namespace vantrel.server.tournaments;

/// <summary>Runs in which players find themselves under way, as situations need it.</summary>
internal sealed class PreparedRuns(BegunTournaments begun, LocalServer server)
{
    private const string note = "runToBegin";

    /// <summary>How long a live round that is held for a single player waits for them.</summary>
    private static readonly TimeSpan timeToArrive = TimeSpan.FromSeconds(15);

    /// <summary>Has a player find such a run.</summary>
    /// <param name="account">The player.</param>
    /// <param name="name">Of the tournament.</param>
    /// <param name="wins">That they have.</param>
    /// <param name="losses">That they have.</param>
    /// <param name="opening">How their matches against the computer begin, as matches are written down; none as always.</param>
    public static void Prepare(Account account, string name, int wins, int losses, string? opening) =>
        account.SetNote(note, new Plan(name, wins, losses, opening));

    /// <summary>Begins it when the player first looks, in the tournament that is held then.</summary>
    public void Begin(Account account)
    {
        if (account.Note<Plan>(note) is not { Name.Length: > 0 } plan
            || server.Tournaments.Held.FirstOrDefault(one => one.Of.Name == plan.Name) is not { } held)
        {
            return;
        }

        // A live round is held for them alone.
        if (held.Of.Live is not null)
        {
            held = new HeldTournament(held.Of, (int)(server.Time.GetUtcNow() + timeToArrive).ToUnixTimeSeconds(), held.Pace);
        }

        account.Database.Together(() =>
        {
            var dice = new Dice((ulong)account.Number);
            account.SetNote(note, plan with { Name = "" });
            var run = Entries.Begin(server, account, held, deck: null, ref dice) with
            {
                Fee = held.Of.Fees.Count > 0 ? held.Of.Fees[0] : null, Opening = plan.Opening, Matches = matchesOf(plan, account, held),
            };
            TournamentRuns.Keep(account, run);
            begun.Keep(held);

            if (held.Of is { Decks: DeckSource.Drafted, Live: null })
            {
                server.TournamentDrafts.Begin(held, [(account, run)]);
            }
        });

        if (held.IsOwn)
        {
            server.LiveRounds.Expect(held);
        }
    }

    private TournamentMatch[] matchesOf(Plan plan, Account account, HeldTournament held)
    {
        var (table, start) = (server.Content.Get<TournamentTable>(), held.Start.ToUnixTimeMilliseconds());
        return
        [
            .. Enumerable.Range(0, plan.Wins + plan.Losses).Select(i => new TournamentMatch(
                StableID.Of($"{account.ID} {i}"),
                i < plan.Wins,
                StableID.Of($"player {i}"),
                table.Players[i % table.Players.Count],
                Pictures.Of(table.Portraits[i % table.Portraits.Count]),
                start + i,
                start + i)),
        ];
    }

    private sealed record Plan(string Name, int Wins, int Losses, string? Opening = null);
}
