using System.Collections.Concurrent;
using System.Text.Json;
using vantrel.server.economy.ledger;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.testing;

/// <summary>Many players who live at the same time, and whether all is right afterwards.</summary>
public sealed class Lives
{
    private int done;

    /// <summary>All that went wrong with the players.</summary>
    public ConcurrentQueue<string> Faults { get; } = [];

    public int Matches { get; private set; }

    public int Comebacks { get; private set; }

    /// <summary>How many days were lived to their end.</summary>
    public int Days { get; private set; }

    /// <summary>How many things all of them have done so far.</summary>
    public int Done => done;

    public static string NameOf(int number) => $"player{number}";

    /// <summary>Has the players live a day each. They are accounts with the names of <see cref="NameOf"/> and the password "secret".</summary>
    /// <param name="things">How many things each does.</param>
    /// <param name="atOnce">How many of them are awake at the same time.</param>
    public async Task Live(ServerAddress server, int players, int things, int atOnce)
    {
        var people = new ConcurrentDictionary<string, string>();
        var lives = Enumerable.Range(0, players).Select(number => new Life(server, NameOf(number), number, people, () => Interlocked.Increment(ref done)))
            .ToArray();
        await Parallel.ForEachAsync(lives, new ParallelOptions { MaxDegreeOfParallelism = atOnce }, async (life, _) =>
        {
            try
            {
                await life.Live(things);
                life.HasEnded = true;
            }
            catch (Exception stuck)
            {
                Faults.Enqueue($"{life.Username} is stuck after {life.Wish}, hearing {life.Heard}: {stuck}");
            }
        });
        Matches += lives.Sum(static life => life.Matches);
        Comebacks += lives.Sum(static life => life.Comebacks);
        Days += lives.Count(static life => life.HasEnded);
    }

    /// <summary>Whether everybody has what they were given and haven't paid, and nobody less than nothing.</summary>
    public void Check(string database)
    {
        using var accounts = new Database(database);
        var sums = new Dictionary<(long, string), long>();

        foreach (var (account, changes) in accounts.Read("SELECT account, changes FROM entries", static row => (row.Number(0), row.Text(1))))
        {
            foreach (var change in JsonSerializer.Deserialize<Change[]>(changes, Json.Options)!)
            {
                var key = (account, change is Money money
                    ? $"{(int)money.Currency}"
                    : change is Copies copies ? $"{copies.Archetype} {(copies.IsTradable ? 1 : 0)}" : "");
                sums[key] = sums.GetValueOrDefault(key) + change.Amount;
            }
        }

        foreach (var (account, what, amount) in accounts.Read(
            "SELECT account, currency, amount FROM balances UNION ALL SELECT account, archetype || ' ' || tradable, amount FROM copies",
            static row => (row.Number(0), row.Text(1), row.Number(2))))
        {
            if (!sums.Remove((account, what), out var sum) || sum != amount)
            {
                Faults.Enqueue($"Account {account} has {amount} of {what}, and was given {sum}.");
            }
        }

        foreach (var (key, sum) in sums.Where(static one => one.Value != 0))
        {
            Faults.Enqueue($"Account {key.Item1} was given {sum} of {key.Item2}, and has none.");
        }

        foreach (var (account, currency) in accounts.Read(
            "SELECT account, currency FROM balances WHERE amount < 0", static row => (row.Number(0), row.Number(1))))
        {
            Faults.Enqueue($"Account {account} owes {currency}.");
        }
    }
}
