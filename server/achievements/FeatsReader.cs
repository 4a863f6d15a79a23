/*
 * Turns each block of achievements.txt into one Feat for every step line in it. The lines of a
 * block fill shared locals through the lambdas, and the feats are built only after source.Read has
 * accepted the whole block, so the order of name, icon and steps among themselves doesn't matter.
 * Achievements later goes through the resulting list whenever it counts progress.
 */
using vantrel.server.content;
using vantrel.server.quests;
using vantrel.server.quests.counting;
using vantrel.server.rewards;

namespace vantrel.server.achievements;

/// <summary>All that players can reach.</summary>
internal sealed record Feats(IReadOnlyList<Feat> All);

/// <summary>Reads the achievements.</summary>
internal sealed class FeatsReader() : ContentReader<Feats>("achievements.txt")
{
    protected override Feats Read(ContentSource source)
    {
        var all = new List<Feat>();

        foreach (var block in source.Blocks)
        {
            var (name, icon, isHidden, counts, reaches) = ("", "", false, null as Func<Deeds, int>, null as string);
            var steps = new List<(int Needed, int Points, Reward Prize)>();
            var lines = new Dictionary<string, Action<Phrase>>
            {
                ["achievement"] = words => name = words.ExpectRest("a name"),
                ["icon"] = words => icon = words.ExpectRest("a sign"),
                ["count"] = words => counts = Counter.Read(words),
                ["reach"] = words => reaches = words.AcceptOneOf(Reached.All) ?? throw words.Wrong($"what is reached: {string.Join(", ", Reached.All)}"),
                ["hidden"] = _ => isHidden = true,
                ["step"] = words =>
                {
                    // The number is the total from zero, not what is added to the step before:
                    // with steps of 10 and 30, both advance together and the second is reached at
                    // 30, not 40.
                    var needed = words.ExpectNumber();
                    words.Expect("points");
                    var points = words.ExpectNumber();
                    words.Expect("reward");
                    steps.Add((needed, points, Prize.Read(words, source)));
                },
            };

            if (source.Read(block, lines, "achievement", "icon", "step"))
            {
                // Position gives the step number, and name and number give the ID under which
                // accounts keep progress. Putting a new step before others therefore hands them
                // each other's stored progress.
                all.AddRange(steps.Select((step, i) => new Feat(name, i + 1, step.Needed, step.Points, step.Prize)
                {
                    Icon = icon,
                    Counts = counts,
                    Reaches = reaches,
                    IsHidden = isHidden,
                }));
            }
        }

        return new Feats(all);
    }
}
