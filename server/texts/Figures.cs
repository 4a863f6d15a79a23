/*
 * Puts numbers from the game's own rules in place of names in braces, so that texts follow when a
 * rule changes. FiguresReader gathers them into one dictionary; FillIn looks up each name and, if
 * word forms follow a colon, adds the one that choose picks. Of two forms, only the number 1 takes
 * the first. Of three, the last digit decides: 21 takes the first, 22 the second, 25 the third,
 * but 11 to 14 take the third as well. A name that isn't in the dictionary throws.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using vantrel.server.campaigns.nights;
using vantrel.server.content;
using vantrel.server.decks;
using vantrel.server.matches.plays;
using vantrel.server.matches.turns;
using vantrel.server.points;
using vantrel.server.quests;
using vantrel.server.quests.counting;
using vantrel.server.runs;
using vantrel.server.runs.crucible;
using vantrel.server.runs.draft;
using vantrel.server.runs.forge;
using vantrel.server.runs.table;
using vantrel.server.tournaments;
using vantrel.server.tournaments.drafts;
using vantrel.server.tournaments.live;

namespace vantrel.server.texts;

/// <summary>
/// The figures of the game, by the names that stand for them in texts, as in "{weekend-league wins:win|wins}". Whoever changes one changes what players read
/// of it in every language.
/// </summary>
internal sealed partial class Figures(IReadOnlyDictionary<string, int> all)
{
    public IEnumerable<string> Names => all.Keys;

    /// <exception cref="WordingException">There is no such figure.</exception>
    public string FillIn(string text) => figure().Replace(text, found => all.TryGetValue(found.Groups[1].Value, out var number)
        ? string.Create(CultureInfo.InvariantCulture, $"{number}{(found.Groups[2] is { Success: true, Value: var forms } ? $" {choose(number, forms)}" : "")}")
        : throw new WordingException($"There is no figure \"{found.Groups[1].Value}\".{Nearest.Hint(found.Groups[1].Value, all.Keys)}"));

    /// <summary>What begins with a digit is a value that the client puts there.</summary>
    [GeneratedRegex(@"\{(\D[^:}]*)(?::([^}]*))?\}")]
    private static partial Regex figure();

    /// <summary>As the client does it with numbers that it is told.</summary>
    private static string choose(int number, string forms) => (forms.Split('|'), number % 100 is > 10 and < 15 ? 0 : number % 10) switch
    {
        ([var one, var others], _) => number == 1 ? one : others,
        ([var one, _, _], 1) => one,
        ([_, var few, _], > 1 and < 5) => few,
        (var all, _) => all[^1],
    };
}

internal sealed class FiguresReader : ContentReader<Figures>
{
    /// <summary>
    /// Names must differ across all three sources, since ToDictionary throws on a duplicate. Where
    /// a rule varies, the text gets a bound that holds for all: with heroes of 30 and 32 cards,
    /// "Crucible cards" is 30, while "most stars" is the highest of any run. Min and Max throw if
    /// there is nothing to compare. Minutes lose their fraction in the cast, so 7.5 would be read
    /// as 7.
    /// </summary>
    protected override Figures Read(ContentSource source) => new(
        source.Get<TournamentTable>().All
            .SelectMany(static held => held.Figures().Select(figure => KeyValuePair.Create($"{held.Name} {figure.Key}", figure.Value)))
            .Concat(source.Get<RunBook>().Runs.SelectMany(static run => figuresOf(run.Key, run.Value)))
            .Concat(
            [
                new("deck cards", DeckFormat.Constructed.Fewest), new("deck copies", DeckFormat.Constructed.MostCopies),
                new("drafted deck cards", DeckFormat.Draft.Fewest), new("hand cards", DiscardToLimit.MostCards),
                new("board cards", Arriving.MostUnitsAndSites), new("idle turns", matches.live.Timekeeper.TurnsWithoutAnswer),
                new("Forge choices", Forge.Choices), new("Forge picks", Forge.Mode.Picks), new("Forge power", Forge.Power),
                new("Draft picks", Draft.Mode.Picks), new("Draft seats", Table.Seats),
                new("drafted deck minutes", (int)TournamentDrafts.TimeToBuild.TotalMinutes),
                new("cup match minutes", (int)LiveRules.LongestMatch.TotalMinutes), new("cup points", Points.Enough),
                new("Crucible cards", source.Get<CrucibleBook>().Heroes.Min(static hero => hero.Cards.Count)),
                new("week wins", CardOfTheWeek.WinsNeeded), new("star wins", Runs.WinsForStars),
                new("most stars", source.Get<RunBook>().Runs.Values.Max(static rules => rules.MostStars)),
                new("night gold", source.Get<Chapters>().All.SelectMany(static chapter => chapter.Nights).Min(static night => night.Prize.RewardAmount)),
                new("healthy win", HealthyWins.Health), new("quick win", QuickWins.Turns), new("late win", LateWins.Turns),
            ])
            .ToDictionary());

    /// <summary>
    /// The run's key goes in front to keep runs apart: a run "x" with 3 lives gives "x lives" = 3.
    /// Texts that use the old key throw once it is renamed.
    /// </summary>
    private static IEnumerable<KeyValuePair<string, int>> figuresOf(string run, RunRules rules) =>
        [new($"{run} lives", rules.Lives), new($"{run} opponents", rules.Opponents)];
}
