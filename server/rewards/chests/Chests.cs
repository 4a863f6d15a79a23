using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;
using vantrel.server.matches.state;
using vantrel.server.notifications;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.rewards.chests;

/// <summary>
/// What lies in the chests that players have yet to open. It is drawn when they get them, so that nobody who tries again finds something else.
/// </summary>
internal sealed class Chests
{
    private readonly LocalServer server;

    public Chests(Database database, LocalServer server)
    {
        this.server = server;
        database.Run("""
            CREATE TABLE IF NOT EXISTS chests (
                number INTEGER PRIMARY KEY AUTOINCREMENT,
                account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                kind TEXT NOT NULL,
                contents TEXT NOT NULL)
            """);
        database.Run("CREATE INDEX IF NOT EXISTS chestsByAccount ON chests (account, kind)");
    }

    private IReadOnlyDictionary<Guid, Chest> kinds => server.Content.Get<Economy>().Chests;

    private Guid standIn => server.Content.Get<Economy>().ChestOf("bronze").ID;

    /// <summary>Decides what is in a chest that the account gets now.</summary>
    public void Fill(Account account, Guid chest) => fill(account, chest, kinds[chest].Draw(server.Cards.Set, Needs.Of(account, server.Cards), server.Chance));

    /// <summary>Rewards promised a while ago, with a bronze chest for each that the content has lost since; the same ones if there are none.</summary>
    public Reward[] WithStandIns(Reward[] promised) => promised.OfType<VantrelChestReward>().SelectMany(static reward => reward.Chests).All(kinds.ContainsKey)
        ? promised
        : [.. promised.Select(reward => reward is VantrelChestReward all
            ? new VantrelChestReward([.. all.Chests.Select(chest => kinds.ContainsKey(chest) ? chest : standIn)])
            : reward)];

    /// <summary>Closed chests that the content has lost become bronze ones. What was drawn for them is still in there.</summary>
    public void ExchangeLost(Account account)
    {
        var closed = account.Database.Read(
            "SELECT number, kind FROM chests WHERE account = ?", static row => (Number: row.Number(0), Kind: row.ID(1)), account.Number);

        foreach (var (number, kind) in closed.Where(one => !kinds.ContainsKey(one.Kind)))
        {
            Copies[] exchange = [new(kind, -1, IsTradable: false), new(standIn, 1, IsTradable: false)];
            server.Ledger.Enter(account, $"instead of chest {number}", "For a chest that is gone", exchange, () =>
                account.Database.Run("UPDATE chests SET kind = ? WHERE number = ?", standIn, number));
        }
    }

    /// <summary>Opens the oldest of this kind.</summary>
    /// <returns>What was in it, or which chest it has become; null if the account has none.</returns>
    public ChestContents? Open(Account account, Guid chest) => account.Database.Together(() =>
    {
        if (!kinds.ContainsKey(chest) || !Ledger.CopiesOf(account).Any(copies => copies.Archetype == chest && copies.Amount > 0))
        {
            return null;
        }

        if (oldest(account, chest) is null)
        {
            // It came in another way than as a reward.
            Fill(account, chest);
        }

        var (number, drawn) = oldest(account, chest)!.Value;
        var contents = contentsNow(drawn, kinds[chest], account);
        Change[] found = contents.Better is { } better
            ? [new Copies(better, 1, IsTradable: false)]
            : [new Money(Currency.Gold, contents.Gold), .. contents.Items.Select(item => new Copies(item, 1, isCard(item)))];

        var outcome = server.Ledger.Enter(account, $"chest {number}", "Opened a chest", [new Copies(chest, -1, IsTradable: false), .. found], () =>
        {
            account.Database.Run("DELETE FROM chests WHERE number = ?", number);

            if (contents.Better is { } better)
            {
                fill(account, better, goodsOf(kinds[better], account));
            }
            else
            {
                contents = contents with { NoticeID = keepForLater(account, contents) };
            }
        });

        if (outcome.IsRefused)
        {
            return null;
        }

        if (contents.Better is null)
        {
            count(account, kinds[chest].Metal);
        }

        return contents;
    });

    /// <summary>
    /// What was drawn when the player got the chest. Where the content has lost some of it since, there is something else in it; and of a card of which
    /// they have enough by now they get a premium printing.
    /// </summary>
    private ChestContents contentsNow(ChestContents drawn, Chest chest, Account account)
    {
        var set = server.Cards.Set;

        if (drawn.Better is { } better ? !kinds.ContainsKey(better) : drawn.Items.Any(item => !isCard(item) && set.Belongings.All(one => one.ID != item)))
        {
            return goodsOf(chest, account);
        }

        var needs = Needs.Of(account, server.Cards);
        return drawn with { Items = Array.ConvertAll(drawn.Items, item => needs.PrintingOf(item, set)) };
    }

    private ChestContents goodsOf(Chest chest, Account account) =>
        chest.DrawGoods(server.Cards.Set, Needs.Of(account, server.Cards), server.Chance);

    /// <summary>Players like to know how many they have opened.</summary>
    private void count(Account account, string metal)
    {
        var opened = account.Read<Dictionary<string, int>>(AccountAttributes.ChestsOpened) ?? [];
        opened[metal] = opened.GetValueOrDefault(metal) + 1;

        // Older servers counted golden ones under a name that no client knows.
        if (opened.Remove("Golden", out var golden))
        {
            opened["Gold"] = opened.GetValueOrDefault("Gold") + golden;
        }

        GameAttribute attribute = new(AccountAttributes.ChestsOpened, opened);
        account.Write(attribute);
        server.Registry.Of(account)?.SendOnceStored(new AccountPropertiesUpdated(account.ID, [attribute]));
    }

    private static (long Number, ChestContents Contents)? oldest(Account account, Guid chest) => account.Database.Read(
        "SELECT number, contents FROM chests WHERE account = ? AND kind = ? ORDER BY number",
        static row => (row.Number(0), row.Thing<ChestContents>(1)),
        account.Number,
        chest) is [var found, ..] ? found : null;

    /// <summary>Whoever is gone before they have seen what was in it finds it when they come back.</summary>
    private static Guid keepForLater(Account account, ChestContents contents) => Notices.Keep(account, new VantrelGenericRewards(
        "rewards.chest.unseen",
        "rewards.chest.unseen.words",
        [.. contents.Items.Select(static item => new ArchetypeReward(item)), new VantrelCurrencyReward(Currency.Gold, contents.Gold)])).NotificationID;

    private static void fill(Account account, Guid chest, ChestContents contents) => account.Database.Run(
        "INSERT INTO chests (account, kind, contents) VALUES (?, ?, ?)", account.Number, chest, JsonSerializer.Serialize(contents, Json.Stored));

    /// <summary>Players may sell cards and nothing else.</summary>
    private bool isCard(Guid item) => Printings.Of(server.Cards.Set).Find(item) is not null;
}
