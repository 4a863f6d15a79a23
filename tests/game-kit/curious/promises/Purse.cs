using vrk.engine.drawing;

namespace vantrel.testing.curious.promises;

/// <summary>Once it has done with counting, the bar shows the gold and gems that the server knows of.</summary>
internal sealed class Purse : Promise
{
    /// <summary>How long it may take to count, in seconds.</summary>
    private const double longestCounting = 1;

    private readonly Dictionary<string, int> balances = [];

    /// <summary>What it showed last, unless something was entered since or the line was gone.</summary>
    private string? last;

    /// <summary>When it began to show that.</summary>
    private double since;

    public override IEnumerable<string> Enter(string cause, (string What, int Amount)[] changes)
    {
        last = null;

        foreach (var (what, amount) in changes)
        {
            balances[what] = balances.GetValueOrDefault(what) + amount;
        }

        return [];
    }

    public override IEnumerable<string> Press(Sight sight)
    {
        var known = $"{balances.GetValueOrDefault("Gold"):N0}, {balances.GetValueOrDefault("Gems"):N0}";
        var shown = string.Join(", ", sight.Game.All<Text>("Money")
            .Where(static text => text.ActiveAndEnabled && text.Object.Path.StartsWith("Navigation/", default)).Select(static text => text.Value));

        if (shown.Length == 0 || SessionProvider.Find().Reconnecting || sight.IsUnheard)
        {
            // Nobody hears of gifts while the line is gone, or brings no answer.
            last = null;
        }
        else if (shown != last)
        {
            (last, since) = (shown, Time.Now);
        }
        else if (Math.Abs(Time.Now - since) > longestCounting)
        {
            // A game that was opened again has a time of its own.
            Checks++;

            if (shown != known)
            {
                yield return "the bar shows other gold or gems than there are";
            }
        }
    }
}
