using System.Globalization;
using System.Text.RegularExpressions;
using vantrel.navigation;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.testing.curious.promises;

/// <summary>Prizes that are shown were given, and are those that were promised.</summary>
internal sealed partial class Prizes : Promise
{
    /// <summary>The prizes that stood beside some words, such as a quest's name.</summary>
    private readonly Dictionary<string, HashSet<string>> promised = [];

    private readonly HashSet<string> gained = [];

    /// <summary>What the player began with, which some are shown first of all. Afterwards it isn't given to them any more.</summary>
    private readonly HashSet<string> beginning = [];

    private bool hasBegun;

    /// <summary>Whether the player has left their prizes without having seen them all. They come again.</summary>
    private bool hasLeft;

    private bool leadsOn;

    public override IEnumerable<string> Enter(string cause, (string What, int Amount)[] changes)
    {
        var come = changes.Where(static change => change.Amount > 0).Select(static change => sightOf(change.What, change.Amount));
        (hasBegun ? gained : beginning).UnionWith(come);
        hasBegun = true;
        return [];
    }

    public override IEnumerable<string> Press(Sight sight)
    {
        if (Hands.Screen != VtrScenes.Rewards)
        {
            remember(sight.Game);
            return [];
        }

        // What leads on is there once all is open.
        leadsOn = sight.Control.Exists() && sight.Control.Object.Name is "done" or "more";
        return leadsOn ? compare(sight.Game) : [];
    }

    public override IEnumerable<string> After(HeadlessGame game)
    {
        hasLeft = Hands.Screen == VtrScenes.Rewards ? !leadsOn : hasLeft && !leadsOn;
        leadsOn = false;
        return [];
    }

    private void remember(HeadlessGame game)
    {
        // Chests lie there until they are opened.
        beginning.RemoveWhere(what => !hasLeft && !what.StartsWith("chest/", default));

        foreach (var (place, what) in game.Engine.Scenes.AllRoots().SelectMany(thingsIn))
        {
            for (var (node, isNamed) = (place.Transform.Parent, false); node.Exists() && !isNamed; node = node.Parent)
            {
                foreach (var words in Eyes.TextsOf(node.Object).Where(words => words != what))
                {
                    isNamed = true;
                    (promised.TryGetValue(words, out var prizes) ? prizes : promised[words] = []).Add(what);
                }
            }
        }
    }

    private IEnumerable<string> compare(HeadlessGame game)
    {
        var title = game.Texts("Title").FirstOrDefault() ?? "";

        // What lies in a chest is a surprise.
        foreach (var (_, what) in thingsIn(game.Find<Transform>("Slots").Object).Where(static one => !one.Place.Path.Contains("Chest/Open/", default)))
        {
            if (!gained.Contains(what) && !beginning.Contains(what))
            {
                yield return $"\"{title}\" shows {what}, which was never given";
            }

            if (promised.GetValueOrDefault(title)?.Where(one => kindOf(one) == kindOf(what)).ToArray() is { Length: > 0 } prizes)
            {
                Checks++;

                if (!prizes.Contains(what))
                {
                    yield return $"\"{title}\" promised {string.Join(" or ", prizes)} and brings {what}";
                }
            }
        }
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

    private static string kindOf(string what) => char.IsDigit(what.FirstOrDefault()) ? what.Split(' ')[1] : what.Split('/')[0];

    /// <summary>What it is. Behind that stands how it is drawn.</summary>
    [GeneratedRegex(@"^\w+/[\w-]+/\d+-\d+")]
    private static partial Regex ownable();

    [GeneratedRegex(@"^[\d,]+ (gold|gems|shards)$")]
    private static partial Regex amount();
}
