using vantrel.navigation;
using vrk.engine.ui;

namespace vantrel.testing.curious.promises;

/// <summary>Two ways to the same thing are open or closed together.</summary>
internal sealed class SameWays : Promise
{
    /// <summary>Where it led to press something, by the screen and the control's path.</summary>
    private readonly Dictionary<(VtrScenes From, string Path), string> goals = [];

    private (VtrScenes From, string Path)? pressed;

    public override IEnumerable<string> Press(Sight sight)
    {
        pressed = null;

        // From there the match leads on, whatever is pressed.
        if (sight.IsHasty || Hands.Screen is VtrScenes.Curtain or VtrScenes.MatchQueue or VtrScenes.Playmat || sight.Game.Texts("Prompts").Any())
        {
            return [];
        }

        // One price may be too high, and another not.
        if (sight.Control is var control && control.Exists() && Eyes.DearnessOf(control) == 1)
        {
            pressed = (Hands.Screen, control.Object.Path);
        }

        var several = Selectable.All.Where(one => one.IsPresent && goals.ContainsKey((Hands.Screen, one.Object.Path)))
            .GroupBy(one => goals[(Hands.Screen, one.Object.Path)]).Where(static ways => ways.Count() > 1).ToArray();
        Checks += several.Length;
        return several.Where(static ways => ways.Any(static way => way.IsInteractable()) && ways.Any(static way => !way.IsInteractable()))
            .Select(static ways => $"some ways to {ways.Key} are closed: {string.Join(", ", ways.Select(describe))}");
    }

    private static string describe(Selectable way) => $"{way.Object.Path} {(way.IsInteractable() ? "open" : "grey")}";

    public override IEnumerable<string> After(HeadlessGame game)
    {
        if (pressed is { } way && Hands.Screen != way.From)
        {
            goals[way] = $"{Hands.Screen}: {string.Join(" / ", game.Texts("Screen").Take(3))}";
        }

        pressed = null;
        return [];
    }
}
