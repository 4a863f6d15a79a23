using vantrel.navigation;
using vrk.engine.ui;

namespace vantrel.testing.curious.promises;

/// <summary>Whoever pays has seen the price, and has pressed something that was there long enough to be read.</summary>
internal sealed class ShownPrices : Promise
{
    private const string misled = "a key that had something else to press before costs";

    /// <summary>They have seen it on one of so many screens.</summary>
    private const int remembered = 3;

    private readonly List<HashSet<string>> prices = [];

    /// <summary>Those that they have pressed since they last paid, but for the last press. What they take then doesn't name the price again.</summary>
    private readonly HashSet<string> agreed = [];

    private string[] pressed = [];

    /// <summary>All that could be chosen at the last press.</summary>
    private readonly HashSet<Selectable> around = [];

    /// <summary>What that pressed, if it was a key.</summary>
    private Selectable? lastByKey;

    private bool isByKey;

    /// <inheritdoc cref="Sight.TradedCopies"/>
    private int traded;

    private VtrScenes? lastScreen;
    private string? wrong;

    public override IEnumerable<string> Press(Sight sight)
    {
        // What has turned grey under their key leaves them to something else, which they never chose.
        // What costs no money, such as opening the next pack, they have had the time to read.
        wrong = sight.IsUnheard ? null
            : sight.IsHasty && sight.Control.Exists() && sight.Control is not Button { Consequence: Consequence.Lasting } ? "a hasty press costs"
            : sight.IsByKey && lastByKey.Exists() && sight.Control != lastByKey && (!sight.Control.Exists() || around.Contains(sight.Control))
                ? misled
            : null;

        agreed.UnionWith(pressed);
        pressed = sight.Control.Exists() ? [.. Eyes.TextsOf(sight.Control.Object).SelectMany(Amounts.In)] : [];
        traded = sight.TradedCopies;
        (isByKey, lastByKey) = (sight.IsByKey, sight.IsByKey ? sight.Control : null);
        around.Clear();
        around.UnionWith(Selectable.All.Where(static one => one.IsPresent));

        if (Hands.Screen is var screen && screen != lastScreen)
        {
            prices.Add([]);
            lastScreen = screen;
        }

        prices[^1].UnionWith(sight.Game.Texts().SelectMany(Amounts.In));
        return [];
    }

    public override IEnumerable<string> Enter(string cause, (string What, int Amount)[] changes)
    {
        // What is opened is there as before. Whoever opens packs by a key goes on to the next one with it, as the button says.
        foreach (var (what, amount) in changes.Where(change => change.Amount < 0 && !cause.StartsWith("chest", default)))
        {
            // Copies are paid together, and can have their price each.
            var copies = what == "Shards" ? Math.Max(1, changes.Sum(static change => Math.Max(0, change.Amount))) : 1;
            string[] named = [$"{-amount}", $"{-amount / copies}"];
            Checks++;

            if (Array.Find(named, one => prices.TakeLast(remembered).Any(seen => seen.Contains(one))) is not { } price)
            {
                yield return $"nobody showed that it costs {-amount} {what} ({cause.Split(' ')[0]})";
            }
            else if (wrong is not null && !(isByKey && agreed.Contains(price)) && !(wrong == misled && cause.StartsWith("pack", default)))
            {
                yield return $"{wrong} {price} {what} ({cause.Split(' ')[0]})";
            }

            agreed.Clear();
        }
    }

    public override IEnumerable<string> After(HeadlessGame game)
    {
        if (wrong is not null && Sight.TradedIn(game) != traded)
        {
            yield return $"{wrong} a copy";
        }

        wrong = null;
    }
}
