using System.Collections.Concurrent;
using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.conversations.tournaments;
using vantrel.server.conversations.tournaments.older;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.runs;
using vantrel.server.runs.draft;
using vantrel.server.runs.table;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.tournaments.drafts;

/// <summary>Has players of tournaments pick the cards of their decks: each alone against the computer's taste, or all of a live round at one table.</summary>
internal sealed class TournamentDrafts
{
    /// <summary>How long the others wait for a pick.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(40);

    /// <summary>For building a deck before the first match of a live round.</summary>
    public static readonly TimeSpan TimeToBuild = TimeSpan.FromMinutes(2);

    private static readonly TimeSpan untilNextTry = TimeSpan.FromSeconds(5);

    private readonly Database database;
    private readonly LocalServer server;

    /// <summary>Those whose clock this server follows.</summary>
    private readonly ConcurrentDictionary<Guid, bool> timed = [];

    public TournamentDrafts(Database database, LocalServer server)
    {
        (this.database, this.server) = (database, server);
        database.Run("CREATE TABLE IF NOT EXISTS draftTables (id TEXT PRIMARY KEY, isTimed INTEGER NOT NULL, draft TEXT NOT NULL) WITHOUT ROWID");
    }

    /// <summary>How long a draft with others takes at most, with the time to build a deck.</summary>
    public static TimeSpan Longest => (Draft.Mode.Picks * (patience + LocalServerSettings.ForPlayers.LongestWay)) + TimeToBuild;

    private long now => server.Time.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Goes on with those that the server's end has interrupted.</summary>
    public void GoOn()
    {
        foreach (var id in database.Read("SELECT id FROM draftTables WHERE isTimed = 1", static row => row.ID(0)))
        {
            follow(id);
        }
    }

    /// <summary>Sits players down and opens the first packs.</summary>
    /// <param name="shard">The live round that waits for them; null for whoever is alone.</param>
    /// <returns>The runs as they are now.</returns>
    public IReadOnlyList<TournamentRun> Begin(HeldTournament held, IReadOnlyList<(Account Account, TournamentRun Run)> people, Guid? shard = null)
    {
        var set = server.Cards.Set;
        int[] sets = Draft.SetsOf(set);
        var table = Table.Begin(set, server.Content.Get<Economy>().Packs, sets, server.Chance) with { People = [.. Enumerable.Range(0, people.Count)] };
        var draft = new DraftTable(Guid.NewGuid(), held.ID, sets, table, [.. people.Select(static one => one.Run.ID)])
        {
            Shard = shard, Due = shard is null ? null : now + (long)patience.TotalMilliseconds,
        };
        keep(draft);
        var runs = people.Select(one => one.Run with { DraftTable = draft.ID }).ToArray();

        foreach (var (i, run) in runs.Index())
        {
            TournamentRuns.Keep(people[i].Account, run);
            server.Registry.Tell(people[i].Account, stateOf(draft, run.ID));
        }

        if (shard is not null)
        {
            database.OnceStored(() => follow(draft.ID));
        }

        return runs;
    }

    /// <summary>What the player picks in all tournaments.</summary>
    public IEnumerable<KeyValuePair<Guid, UserState>> StatesFor(Account account) =>
        from run in server.Tournaments.RunsOf(account)
        where run.IsPicking
        let draft = find(run.DraftTable!.Value)
        where draft is not null
        select KeyValuePair.Create(run.ID, stateOf(draft, run.ID).State);

    public bool Has(Guid table) => find(table) is not null;

    /// <summary>Whether the player picks against a clock.</summary>
    public bool IsAwaited(Account account) => TournamentRuns.Of(account).Exists(run => run.IsPicking && find(run.DraftTable!.Value) is { Due: not null });

    /// <summary>Whether a player has any cards yet, chosen or given to them.</summary>
    public bool HasCards(TournamentRun run) => run.DraftTable is { } id && find(id) is { } draft && draft.Table.Picks[draft.SeatOf(run.ID)].Length > 0;

    /// <summary>The player has come to their table.</summary>
    /// <returns>Whether there is such a draft.</returns>
    public bool Come(Account account, Guid run) => database.Together(() =>
    {
        if (TournamentRuns.Find(account, run) is not { IsPicking: true, DraftTable: { } id } || find(id) is not { } draft)
        {
            return false;
        }

        keep(draft.Expect(draft.SeatOf(run)));
        return true;
    });

    /// <summary>A player has given up their run. The others go on at once, and nobody waits for a draft that all have left.</summary>
    public void Leave(TournamentRun run)
    {
        if (!(run is { DraftTable: { } id, Deck: null } && find(id) is { Due: not null } draft))
        {
            return;
        }

        int[] left = [.. peopleOf(draft).Select(one => draft.SeatOf(one.Run.ID))];

        if (left.Length == 0)
        {
            end(draft with { Due = null });
            return;
        }

        var (seat, all) = (draft.SeatOf(run.ID), Printings.Of(server.Cards.Set));
        int[] there = [.. draft.Table.People.Intersect(left)];
        var table = draft.Table with { People = there.Length > 0 ? there : left };
        goOn(draft with { Table = table.Pick(seat, table.Chosen.TryGetValue(seat, out var chosen) ? chosen : table.TasteOf(seat, all), all) });
    }

    /// <summary>The player takes a card. What they weren't offered, or have taken already, changes nothing.</summary>
    /// <param name="run">Whose it is.</param>
    /// <param name="card">The card.</param>
    /// <param name="arrange">How the picks lie with it; null if that isn't all of them.</param>
    /// <returns>Whether there is such a draft.</returns>
    public bool Pick(Account account, Guid run, Guid card, Func<IReadOnlyList<Guid>, Dictionary<string, Guid[]>?> arrange) => database.Together(() =>
    {
        if (TournamentRuns.Find(account, run) is not { IsPicking: true, DraftTable: { } id } || find(id) is not { } draft)
        {
            return false;
        }

        // Whoever chooses is there again, even if it was too late for that card.
        var seat = draft.SeatOf(run);
        draft = draft.Expect(seat);

        if (draft.Table.OfferTo(seat).Contains(card) && arrange([.. draft.Table.Picks[seat], card]) is { } piles)
        {
            goOn(draft with
            {
                Table = draft.Table.Pick(seat, card, Printings.Of(server.Cards.Set)),
                Piles = new Dictionary<Guid, Dictionary<string, Guid[]>>(draft.Piles) { [run] = piles },
            });
        }
        else
        {
            keep(draft);
            server.Registry.Tell(account, stateOf(draft, run));
        }

        return true;
    });

    /// <summary>The deck of somebody whom the computer plays, built of what they have picked.</summary>
    /// <param name="place">Which of them it is.</param>
    public IReadOnlyList<Printed>? DeckOf(Guid shard, int place) =>
        database.Read("SELECT draft FROM draftTables WHERE draft ->> 'shard' = ?", read, shard) is [var draft]
            ? BestOf(draft.Table.Picks[draft.Runs.Count + place])
            : null;

    /// <summary>Whoever has picked alone meets the others of their table, one after the other; anybody if it can't be read any more.</summary>
    public MatchSetup SetupAgainst(IReadOnlyList<Printed> deck, TournamentRun run)
    {
        if (find(run.DraftTable!.Value)?.Table.Picks is not { } picks)
        {
            return server.Matches.AnySetup(deck);
        }

        return new MatchSetup(
            (ulong)server.Chance.NextInt64(), new PlayerSetup(deck), new PlayerSetup(BestOf(picks[1 + (run.Matches.Count % (picks.Count - 1))])));
    }

    /// <summary>Nothing can follow from a run any more.</summary>
    public void Forget(TournamentRun run) => database.Run("DELETE FROM draftTables WHERE id = ?", run.DraftTable);

    public IReadOnlyList<Printed> BestOf(IEnumerable<Guid> picks) =>
        Pool.BestDeck([.. picks.Select(Printings.Of(server.Cards.Set).Find).OfType<Printed>()]).Deck;

    private DraftTable read(Row row) => row.Thing<DraftTable>(0).With(Printings.Of(server.Cards.Set));

    private DraftTable? find(Guid id) => database.Read("SELECT draft FROM draftTables WHERE id = ?", read, id) is [var draft] ? draft : null;

    private void keep(DraftTable draft) => database.Run(
        "INSERT INTO draftTables (id, isTimed, draft) VALUES (?, ?, ?) ON CONFLICT (id) DO UPDATE SET isTimed = excluded.isTimed, draft = excluded.draft",
        draft.ID,
        draft.Due is null ? 0 : 1,
        JsonSerializer.Serialize(draft, Json.Stored));

    private void goOn(DraftTable draft)
    {
        // Whoever has chosen hears nothing until the others have.
        var isNext = draft.Table.Chosen.Count == 0;

        if (isNext)
        {
            // Whoever was given a card finds it among what they have picked.
            draft = draft with
            {
                Piles = draft.Runs.Index().ToDictionary(
                    static one => one.Item, one => arranged(draft.Piles.GetValueOrDefault(one.Item), draft.Table.Picks[one.Index])),
            };
        }

        if (draft.Table.IsOver)
        {
            end(draft with { Due = null });
            return;
        }

        draft = isNext && draft.Due is not null ? draft with { Due = now + (long)patience.TotalMilliseconds } : draft;
        keep(draft);

        foreach (var (account, run) in isNext ? peopleOf(draft) : [])
        {
            server.Registry.Tell(account, stateOf(draft, run.ID));

            // With the first card it has begun for them, so that they would no longer get back what they have paid.
            if (draft.Shard is not null && draft.Table.Picks[0].Length == 1)
            {
                server.Tournaments.TellOf(account, run);
            }
        }
    }

    /// <summary>The picks are the players' to build a deck of.</summary>
    private void end(DraftTable draft)
    {
        keep(draft);

        foreach (var (account, run) in peopleOf(draft))
        {
            var picks = draft.Table.Picks[draft.SeatOf(run.ID)];
            var built = run with { Collection = picks };
            var deck = new SerializableDeck(Guid.NewGuid(), "", [], draft.Piles.GetValueOrDefault(run.ID) ?? new() { [DeckPiles.General] = picks });
            built = built with { Deck = SealedDecks.Keep(deck, built, server.Cards) };
            TournamentRuns.Keep(account, built);

            if (server.Tournaments.FindLater(built).Of.IsOlder)
            {
                server.Registry.Tell(account, new AsyncTournamentDeckUpdated(draft.Tournament, run.ID, built.Deck, built.Collection));
            }
            else
            {
                server.Tournaments.TellOf(account, built);
            }

            server.Registry.Tell(account, new DraftEnded(run.ID, new Named("NoRecord"), [], []));
        }

        if (draft.Shard is { } shard)
        {
            server.LiveRounds.BeginAt(shard, now + (long)TimeToBuild.TotalMilliseconds);
        }
    }

    private IEnumerable<(Account Account, TournamentRun Run)> peopleOf(DraftTable draft) =>
        server.Tournaments.PlayersOf(draft.Runs).Where(one => one.Run.IsPicking && one.Run.DraftTable == draft.ID).ToArray();

    private void follow(Guid id)
    {
        if (timed.TryAdd(id, true))
        {
            _ = hurry(id);
        }
    }

    /// <summary>Gives a card to those who let the others wait, until the last pack is empty.</summary>
    private async Task hurry(Guid id)
    {
        while (!server.Stopping.IsCancellationRequested && find(id) is { Due: { } due })
        {
            var deadline = new Deadline(server.Settings, DateTimeOffset.FromUnixTimeMilliseconds(due));

            do
            {
                await server.Appointments.WaitFor(deadline.WaitsUntil, server.Stopping);

                if (server.Stopping.IsCancellationRequested)
                {
                    return;
                }
            }
            while (!deadline.HasPassed());

            try
            {
                database.Together(() => pickForOthers(id, due));
            }
            catch (Exception fault) when (!server.Stopping.IsCancellationRequested)
            {
                // It is tried again, as nobody else would go on with it.
                server.Journal.Complain("the server", $"can't go on with a draft: {fault}");
                await Task.Delay(untilNextTry, server.Time, server.Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }
        }
    }

    /// <param name="due">Nobody is late if they pick the next card by now.</param>
    private void pickForOthers(Guid id, long due)
    {
        if (find(id) is not { } draft || draft.Due != due)
        {
            return;
        }

        var (table, all) = (draft.Table, Printings.Of(server.Cards.Set));
        int[] late = [.. table.People.Where(seat => !table.Chosen.ContainsKey(seat))];

        foreach (var seat in late)
        {
            table = table.Pick(seat, table.TasteOf(seat, all), all);
        }

        // Where nobody is left, the clock goes on for all of them, so that they can still come back.
        int[] there = [.. table.People.Except(late.Intersect(draft.Late))];
        goOn(draft with { Table = there.Length > 0 ? table with { People = there } : table, Late = late });
    }

    private static Dictionary<string, Guid[]> arranged(Dictionary<string, Guid[]>? piles, Guid[] picks)
    {
        var left = picks.ToList();

        foreach (var card in piles?.Values.SelectMany(static pile => pile) ?? [])
        {
            left.Remove(card);
        }

        return new(piles ?? []) { [DeckPiles.General] = [.. piles?.GetValueOrDefault(DeckPiles.General) ?? [], .. left] };
    }

    private DraftStateUpdated stateOf(DraftTable draft, Guid run)
    {
        var piles = draft.Piles.GetValueOrDefault(run) ?? new() { [DeckPiles.General] = [], [DeckPiles.Sideboard] = [] };
        return new DraftStateUpdated(run, UserState.OfTournament(run, draft.Table, draft.Sets, draft.SeatOf(run), piles, draft.Due));
    }
}
