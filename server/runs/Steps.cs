using vantrel.server.matches.computer;
using vantrel.server.matches.state;

namespace vantrel.server.runs;

/// <summary>
/// How hard the opponents of runs are. Each is a step above the one before, and who has stars begins further up. "./serve --trials" tells
/// what a step means: somebody new wins 64 % of their matches at the first and 7 % at the last.
/// </summary>
internal static class Steps
{
    private const int moreHealth = 7;

    private static readonly Skill[] all =
    [
        new(100), new(100), new(98), new(92), new(80), new(65), new(50), new(40), new(25), new(0, Thinks: true), new(0, Thinks: true),
    ];

    public static Skill SkillAt(int step) => all[Math.Min(step, all.Length - 1)];

    /// <summary>The last ones can't play better any more.</summary>
    public static int HealthAt(int step) => Player.FirstHealth + (step >= all.Length - 1 ? moreHealth : 0);
}
