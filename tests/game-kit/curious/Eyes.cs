using System.Text.RegularExpressions;
using vantrel.testing.curious.promises;
using vantrel.tournaments.live;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.testing.curious;

/// <summary>Watches what happens to a player, and tells what no player should meet: complaints of the game or its server, and broken promises.</summary>
internal sealed partial class Eyes
{
    private readonly string username;
    private readonly Action<string, string> tell;
    private readonly List<LogEntry> complaints = [];
    private readonly Promise[] promises;

    private SignedInGame game = null!;
    private int entries;
    private int complaintsOfServer;
    private bool isAgain;

    /// <summary>Whether answers may have come late, or twice, since the player opened the game.</summary>
    private volatile bool isLineBad;

    /// <summary>When the last step was done.</summary>
    private double doneAt;

    public Eyes(SignedInGame game, string username, Company company, Action<string, string> tell)
    {
        (this.tell, this.username) = (tell, username);
        promises =
        [
            new ShownPrices(), new Purse(), new BoughtGoods(), new Prizes(), new SamePlay(), new SameWays(), new UnsavedDeck(), new QuickAnswers(),
            new OneCall(), new SamePlaces(), new ChosenDeck(game.Server, username), new SameResult(company.Results, username),
        ];
        Follow(game);
        readLedger(static _ => { });
        Story = company.Story;
    }

    /// <summary>Whether a match waits for the player. That comes before all others, and tooltips say so.</summary>
    public static bool IsCalled => SynchronousMatchReadyNotificationLookup.IsCalled;

    public List<string> Story { get; } = [""];

    /// <summary>How often the player has pressed something.</summary>
    public int Presses { get; private set; }

    /// <summary>
    /// How often each promise had something to check. That of two friends is left out: they seldom come to the end of their match, and it knows nothing by
    /// its name.
    /// </summary>
    public IEnumerable<(string Promise, int Times)> Checks =>
        promises.Where(static promise => promise is not SameResult).Select(static promise => (promise.GetType().Name, promise.Checks));

    public static IEnumerable<string> TextsOf(SceneObject place)
    {
        var texts = new List<Text>();
        place.GetComponentsInChildren(texts);
        return texts.Select(static text => text.Value).Where(static text => text.Length > 0);
    }

    /// <summary>
    /// How many digits the highest price on it has; at least one. What the bar shows is what the player has, and "Cards: 75" says how many there are.
    /// </summary>
    public static int DearnessOf(Selectable control) => control.Object.Path.StartsWith("Navigation/", default) ? 1
        : TextsOf(control.Object).Where(static text => !text.Contains(": ", default))
            .SelectMany(Amounts.In).Select(static amount => amount.Length).Append(1).Max();

    public void Before(CuriousStep step)
    {
        Story.Add($"{Hands.Screen}: {step}");

        // Whoever has waited while their friend did something has seen what is there now.
        isAgain = step.What == Deeds.Again && game.Host.RealTime == doneAt;
    }

    /// <summary>The player has opened the game again.</summary>
    public void Follow(SignedInGame next)
    {
        game = next;
        game.ExpectsErrors = true;
        isLineBad = false;
        game.Engine.Journal.Written += entry =>
        {
            // What the server doesn't know to have arrived comes again on the next line. A match for which the player was ready begins there.
            isLineBad |= entry.Message.Contains("SocketException", default);
            var isLate = isLineBad && expectedLater().IsMatch(entry.Message);

            // Whoever pastes what is no deck hears of it, lines break, and one match can take another one's place. Who leaves over an open chest comes
            // back to it. Where many play at once, reading a message may take its time, and so may the last words to the server.
            if (entry.Level != LogLevel.Info && !isLate && !expected().IsMatch(entry.Message))
            {
                lock (complaints)
                {
                    complaints.Add(entry);
                }
            }
        };
    }

    /// <summary>What a player sees as they press.</summary>
    public void Press(Selectable? control, Vector2 place = default, bool byKey = false)
    {
        Presses++;

        // What has come about meanwhile is due to the press before.
        readLedger(tellOne);
        Story[^1] += control.Exists() ? $" [{control.Object.Path}: {string.Join(" / ", TextsOf(control.Object).Take(4))}]" : " [nothing]";
        var isUnheard = game.Server.SessionOf(username) is { Misbehaviour.Silent: true };
        var sight = new Sight(game, control, place, isAgain, byKey, isUnheard);
        ask(promise => promise.Press(sight));
    }

    /// <summary>The player hears nothing of the server for a while.</summary>
    public void ExpectLateAnswers() => isLineBad = true;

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

        readLedger(tellOne);
        ask(promise => promise.After(game));
        doneAt = game.Host.RealTime;
    }

    private void tellOne(string fault) => Tell(fault);

    private void ask(Func<Promise, IEnumerable<string>> question)
    {
        foreach (var fault in promises.SelectMany(question))
        {
            Tell(fault);
        }
    }

    private void readLedger(Action<string> complain)
    {
        foreach (var (cause, changes) in game.Server.LedgerOf(username, entries))
        {
            entries++;
            Story[^1] += string.Concat(changes.Select(static change => $" {change.What} {change.Amount:+#;-#}"));

            foreach (var fault in promises.SelectMany(promise => promise.Enter(cause, changes)))
            {
                complain(fault);
            }
        }
    }

    [GeneratedRegex("possibly receiving requestID|^Match found while no request active")]
    private static partial Regex expectedLater();

    [GeneratedRegex("^Shared deck does not contain|SocketException|^Deserializing |^Received a game force start message for a game other|^Invalidating because user does not have|^Timed out predict|^The application quits")]
    private static partial Regex expected();
}
