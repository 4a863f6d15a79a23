using System.Globalization;
using System.Text.RegularExpressions;
using vantrel.navigation;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.testing;

/// <summary>
/// Compares what players are shown with what the server's ledger has: prizes before they come and as they are opened, goods as they are bought, and
/// the purse.
/// </summary>
internal sealed partial class CuriousPromises
{
    /// <summary>How long the bar may take to show what has come or gone, in seconds.</summary>
    private const double longestCounting = 1;

    /// <summary>The prizes that stood beside some words, such as a quest's name.</summary>
    private readonly Dictionary<string, HashSet<string>> promised = [];

    private readonly HashSet<string> gained = [];

    /// <summary>What the player began with, which some are shown first of all. Afterwards it isn't given to them any more.</summary>
    private readonly HashSet<string> beginning = [];

    private readonly Dictionary<string, int> balances = [];

    /// <summary>
    /// The names that stood nearest to the prices that were pressed since the last purchase; null where there was none. Where the line is slow, what
    /// was bought comes some presses later.
    /// </summary>
    private readonly List<string?> offered = [];

    /// <summary>What the purse showed last, unless the ledger has changed since or the line was gone.</summary>
    private string? purse;

    /// <summary>When it began to show that.</summary>
    private double purseSince;

    /// <param name="ledger">What was entered so far, the oldest first.</param>
    public CuriousPromises(IEnumerable<(string What, int Amount)[]> ledger)
    {
        foreach (var changes in ledger)
        {
            Enter(changes);

            if (beginning.Count == 0)
            {
                beginning.UnionWith(gained);
                gained.Clear();
            }
        }
    }

    /// <summary>The server has entered this.</summary>
    /// <returns>What is wrong with it.</returns>
    public string? Enter((string What, int Amount)[] changes)
    {
        purse = null;

        foreach (var (what, amount) in changes)
        {
            balances[what] = balances.GetValueOrDefault(what) + amount;

            if (amount > 0)
            {
                gained.Add(sightOf(what, amount));
            }
        }

        if (offered.Count == 0 || changes is not [{ Amount: < 0, What: "Gold" or "Gems" }, ..])
        {
            return null;
        }

        string[] goods = [.. changes.Where(static change => change.Amount > 0).Select(static change => nameOf(change.What)).OfType<string>()];
        var names = offered.ToArray();
        offered.Clear();
        return goods.Length == 0 || Array.Exists(names, name => name is null || goods.Contains(name)) ? null : $"who buys {names[^1]} gets {goods[0]}";
    }

    /// <summary>What a player sees as they press.</summary>
    /// <returns>What is wrong with it.</returns>
    public IEnumerable<string> Press(HeadlessGame game, Selectable? control, bool isPrice)
    {
        // What has its name on itself is only chosen.
        if (isPrice && nameIn(control!.Transform) is null)
        {
            offered.Add(nameAbove(control.Transform));
        }

        var isAtRewards = VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Rewards;

        if (!isAtRewards)
        {
            remember(game);
        }

        // What leads on is there once all is open.
        return [.. comparePurse(game), .. isAtRewards && control.Exists() && control.Object.Name is "done" or "more" ? compareRewards(game) : []];
    }

    private void remember(HeadlessGame game)
    {
        // Chests lie there until they are opened.
        beginning.RemoveWhere(static what => !what.StartsWith("chest/", default));

        foreach (var (place, what) in game.Engine.Scenes.AllRoots().SelectMany(thingsIn))
        {
            for (var (node, isNamed) = (place.Transform.Parent, false); node.Exists() && !isNamed; node = node.Parent)
            {
                foreach (var words in CuriousEyes.TextsOf(node.Object).Where(words => words != what))
                {
                    isNamed = true;
                    (promised.TryGetValue(words, out var prizes) ? prizes : promised[words] = []).Add(what);
                }
            }
        }
    }

    private IEnumerable<string> compareRewards(HeadlessGame game)
    {
        var title = game.Texts("Title").FirstOrDefault() ?? "";

        // What lies in a chest is a surprise.
        foreach (var (_, what) in thingsIn(game.Find<Transform>("Slots").Object).Where(static one => !one.Place.Path.Contains("Chest/Open/", default)))
        {
            if (!gained.Contains(what) && !beginning.Contains(what))
            {
                yield return $"\"{title}\" shows {what}, which was never given";
            }

            if (promised.GetValueOrDefault(title)?.Where(one => kindOf(one) == kindOf(what)).ToArray() is { Length: > 0 } prizes && !prizes.Contains(what))
            {
                yield return $"\"{title}\" promised {string.Join(" or ", prizes)} and brings {what}";
            }
        }
    }

    /// <summary>Once it has done with counting, the bar shows what the ledger says.</summary>
    private IEnumerable<string> comparePurse(HeadlessGame game)
    {
        var known = $"{balances.GetValueOrDefault("Gold"):N0}, {balances.GetValueOrDefault("Gems"):N0}";
        var shown = string.Join(", ", game.All<Text>("Money")
            .Where(static text => text.ActiveAndEnabled && text.Object.Path.StartsWith("Navigation/", default)).Select(static text => text.Value));

        if (shown.Length == 0 || SessionProvider.Find().Reconnecting)
        {
            // Nobody hears of gifts while the line is gone.
            purse = null;
        }
        else if (shown != purse)
        {
            (purse, purseSince) = (shown, Time.Now);
        }
        else if (shown != known && Math.Abs(Time.Now - purseSince) > longestCounting)
        {
            // A game that was opened again has a time of its own.
            yield return "the bar shows other gold or gems than there are";
        }
    }

    private static string? nameAbove(Transform? place)
    {
        for (; place.Exists(); place = place.Parent)
        {
            if (nameIn(place) is { } name)
            {
                return name;
            }
        }

        return null;
    }

    private static string? nameIn(Transform place)
    {
        var texts = new List<Text>();
        place.Object.GetComponentsInChildren(texts);
        return texts.Find(static text => text.Object.Name == "Name") is var name && name.Exists() ? name.Value : null;
    }

    /// <summary>Pictures of what players can own, and amounts such as "500 gold".</summary>
    private static IEnumerable<(SceneObject Place, string What)> thingsIn(SceneObject place)
    {
        var (pictures, texts) = (new List<Art>(), new List<Text>());
        place.GetComponentsInChildren(pictures);
        place.GetComponentsInChildren(texts);
        return pictures.Select(static art => (art.Object, What: ownable().Match(art.Of).Value))
            .Concat(texts.Select(static text => (text.Object, What: amount().Match(wordsOf(text)).Value)))
            .Where(static one => one.What.Length > 0);
    }

    /// <summary>In a box a sign says what is counted, and its place is called after that.</summary>
    private static string wordsOf(Text text) =>
        text.Object.Name == "Amount" ? $"{text.Value} {text.Object.Transform.Parent!.Object.Name.TrimEnd('2')}" : text.Value;

    /// <summary>How players see what the ledger calls by an identifier or a currency.</summary>
    private static string sightOf(string what, int count) =>
        !Guid.TryParse(what, out var id) ? string.Create(CultureInfo.InvariantCulture, $"{count:N0} {what.ToLowerInvariant()}")
        : Archetypes.Find().TryGetArchetype(new ArchetypeID(id), out var thing) ? ownable().Match(thing.TryGetOne<ImageLookup>()?.ImageName ?? "").Value
        : "";

    private static string? nameOf(string what) =>
        Guid.TryParse(what, out var id) && Archetypes.Find().TryGetArchetype(new ArchetypeID(id), out var thing)
            ? thing.TryGetOne<ProductData>()?.Name?.DisplayText ?? thing.TryGetOne<NameLookup>()?.Name
            : null;

    private static string kindOf(string what) => char.IsDigit(what.FirstOrDefault()) ? what.Split(' ')[1] : what.Split('/')[0];

    /// <summary>What it is. Behind that stands how it is drawn.</summary>
    [GeneratedRegex(@"^\w+/[\w-]+/\d+-\d+")]
    private static partial Regex ownable();

    [GeneratedRegex(@"^[\d,]+ (gold|gems|shards)$")]
    private static partial Regex amount();
}
