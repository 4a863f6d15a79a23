using System.Globalization;
using System.Text.RegularExpressions;
using vantrel.context;
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.tournaments;
using vantrel.tournaments.live;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.testing;

/// <summary>Watches what happens to a player, and tells what no player should meet.</summary>
internal sealed partial class CuriousEyes
{
    /// <summary>Whoever pays has seen the price on one of so many screens.</summary>
    private const int remembered = 3;

    private readonly string username;
    private readonly Action<string, string> tell;
    private readonly List<LogEntry> complaints = [];
    private readonly List<HashSet<string>> prices = [];
    private readonly CuriousPromises promises;

    /// <summary>What was grey when a screen looked like this.</summary>
    private readonly Dictionary<string, string> greys = [];
    private SignedInGame game = null!;
    private VtrScenes? lastScreen;
    private int entries;
    private int complaintsOfServer;
    private bool isAgain;
    private bool isHasty;

    public CuriousEyes(SignedInGame game, Action<string, string> tell)
    {
        this.tell = tell;
        Follow(game);
        username = game.Server.Sessions.Single().Username!;
        var ledger = game.Server.LedgerOf(username);
        entries = ledger.Count;
        promises = new CuriousPromises(ledger.Select(static entry => entry.Changes));
    }

    /// <summary>Whether a match waits for the player. That comes before all others, and tooltips say so.</summary>
    public static bool IsCalled => SynchronousMatchReadyNotificationLookup.IsCalled;

    public List<string> Story { get; } = [];

    public static IEnumerable<string> TextsOf(SceneObject place)
    {
        var texts = new List<Text>();
        place.GetComponentsInChildren(texts);
        return texts.Select(static text => text.Value).Where(static text => text.Length > 0);
    }

    /// <summary>How many digits the highest price on it has; at least one. What the bar shows is what the player has.</summary>
    public static int DearnessOf(Selectable control) => control.Object.Path.StartsWith("Navigation/", default) ? 1
        : TextsOf(control.Object).SelectMany(static text => numbers().Matches(text)).Select(static found => amountOf(found.Value).Length).Append(1).Max();

    public void Before(CuriousStep step, VtrScenes screen)
    {
        Story.Add($"{screen}: {step}");
        isAgain = step.What == "again";
    }

    /// <summary>The player has opened the game again.</summary>
    public void Follow(SignedInGame next)
    {
        game = next;
        game.ExpectsErrors = true;
        var hasLineBroken = false;
        game.Engine.Journal.Written += entry =>
        {
            // What the server doesn't know to have arrived comes again on the next line.
            hasLineBroken |= entry.Message.Contains("SocketException", default);
            var isRepeated = hasLineBroken && entry.Message.Contains("possibly receiving requestID", default);

            // Whoever pastes what is no deck hears of it, and lines break. Where many play at once, reading a message may take its time.
            if (entry.Level != LogLevel.Info && !isRepeated && !expected().IsMatch(entry.Message))
            {
                lock (complaints)
                {
                    complaints.Add(entry);
                }
            }
        };
    }

    /// <summary>What a player reads as they press.</summary>
    public void Press(Selectable? control)
    {
        // What has come about meanwhile is due to the press before.
        readLedger();
        isHasty = isAgain && control.Exists();

        // Others have waited until all was there.
        if (!isAgain)
        {
            compareGreys();
        }

        Story[^1] += control.Exists() ? $" [{control.Object.Path}: {string.Join(" / ", TextsOf(control.Object).Take(4))}]" : " [nothing]";

        if (VtrScenesUtil.GetCurrentVtrScene() is var screen && screen != lastScreen)
        {
            prices.Add([]);
            lastScreen = screen;
        }

        prices[^1].UnionWith(game.Texts().SelectMany(static text => numbers().Matches(text)).Select(static found => amountOf(found.Value)));

        foreach (var fault in promises.Press(game, control, isPrice: control.Exists() && DearnessOf(control) > 1))
        {
            Tell(fault);
        }
    }

    public void Tell(string what, string? more = null) => tell(
        what,
        $"{string.Join("\n    ", Story.TakeLast(15))}\n    {more ?? $"there stands: {string.Join(" | ", game.Texts().Take(50))}"}");

    public void After()
    {
        lock (complaints)
        {
            foreach (var entry in complaints)
            {
                Tell($"{entry.Level}: {entry.Context}: {entry.Message} {entry.Stack}");
            }

            complaints.Clear();
        }

        var faults = game.Server.Faults();

        for (; complaintsOfServer < faults.Count; complaintsOfServer++)
        {
            Tell($"server: {faults[complaintsOfServer]}");
        }

        readLedger();
        isHasty = false;
    }

    /// <summary>Where all reads as it did before, with the same deck chosen, it can be played as before. Other decks in the list don't matter.</summary>
    private void compareGreys()
    {
        // With a gamepad they look at a deck before they choose it.
        if (IsCalled || VantrelTournamentUtil.IsInCup(ZarnTime.MinValue, ZarnTime.MaxValue) || (Finder.TryFind(out GameDeckSelector? decks)
            && decks.GetComponentOrThrow<SubscriptionProvider>().Data?.TryGetOne<PlayerAcknowledgementState>() is { Acknowledged: false }))
        {
            return;
        }

        var (texts, grey) = CuriousLook.At(game);
        var sight = string.Join('\n', texts.Where(static text => !text.Contains("/Window/", default)));
        var now = string.Join(" and ", grey.Where(static one => one.EndsWith("/play is grey", default)));

        if (greys.TryGetValue(sight, out var before) && before != now)
        {
            Tell($"what looks the same can be played only sometimes: {before}{now}");
        }

        if (now.Length > 0 && texts.Exists(static text => text.EndsWith("\"Ready to play\"", default)))
        {
            Tell($"what is ready to play can't be played: {now}");
        }

        greys[sight] = now;
    }

    /// <summary>The profile tells of all chests that were opened, and of those before.</summary>
    /// <param name="texts">What stands there.</param>
    public void CheckProfile(IEnumerable<string> texts)
    {
        var shown = texts.Where(static text => text.Contains("/Chests/Chests/", default))
            .Sum(static text => int.Parse(numbers().Match(text).Value, CultureInfo.InvariantCulture));

        // There is gold in all but those that turn into better ones, which are opened again.
        var opened = game.Server.LedgerOf(username)
            .Count(static entry => entry.Cause.StartsWith("chest ", default) && entry.Changes.Any(static change => change.What == "Gold"));

        if (shown < opened)
        {
            Tell("the profile tells of fewer chests than were opened", $"{shown} instead of {opened}");
        }
    }

    private void readLedger()
    {
        foreach (var (cause, changes) in game.Server.LedgerOf(username, entries))
        {
            entries++;

            foreach (var (what, amount) in changes)
            {
                Story[^1] += $" {what} {amount:+#;-#}";

                // What is opened is there as before.
                if (amount < 0 && !cause.StartsWith("chest", default) && (isHasty || !wasShown(-amount)))
                {
                    Tell($"{(isHasty ? "a hasty press costs" : "nobody showed that it costs")} {-amount} {what} ({cause.Split(' ')[0]})");
                }
            }

            if (promises.Enter(changes) is { } fault)
            {
                Tell(fault);
            }
        }
    }

    private static string amountOf(string text) => text == "ticket" ? "1" : text.Replace(",", "", default);

    private bool wasShown(int price) => prices.TakeLast(remembered).Any(seen => seen.Contains(price.ToString(CultureInfo.InvariantCulture)));

    [GeneratedRegex("^Shared deck does not contain|SocketException|^Deserializing ")]
    private static partial Regex expected();

    /// <summary>Tickets are asked for by name.</summary>
    [GeneratedRegex(@"\d[\d,]*|\bticket\b")]
    private static partial Regex numbers();
}
