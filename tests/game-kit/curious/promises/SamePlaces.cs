using vrk.engine.ui;

namespace vantrel.testing.curious.promises;

/// <summary>Where something was free, the next press costs nothing either: whoever opens one pack after the other doesn't read what stands there now.</summary>
internal sealed class SamePlaces : Promise
{
    /// <summary>What was pressed last on each screen, and in each kind of dialog to which the same press leads.</summary>
    private readonly Dictionary<string, (string Path, string Words, Vector2 Place)> last = [];

    /// <summary>Where the player is, as it is called there.</summary>
    private string habit = "";

    private string screen = "";
    private string pressed = "";
    private string? changed;

    public override IEnumerable<string> Press(Sight sight)
    {
        changed = null;
        var control = sight.Control;

        if (!control.Exists())
        {
            return [];
        }

        var (path, words) = (control.Object.Path, Eyes.TextsOf(control.Object).FirstOrDefault(""));
        follow(path);

        if (!sight.IsByKey && !sight.IsUnheard)
        {
            // Two ways to enter something both say so. What has no words hurries something, or closes it. Whoever leaves a card pays for what they did there.
            if (sight.TradedCopies == 0 && last.TryGetValue(habit, out var before) && before.Path != path && before.Words != words && before.Words.Length > 0
                && ScreenPoints.AreaOf(control.Transform).Contains(before.Place))
            {
                changed = $"where \"{before.Words}\" was free, \"{words}\" costs";
            }

            last[habit] = (path, words, sight.Place);
        }

        return [];
    }

    public override IEnumerable<string> Enter(string cause, (string What, int Amount)[] changes)
    {
        if (changes.Any(static change => change.Amount < 0) && !cause.StartsWith("chest", default) && !cause.StartsWith("pack", default))
        {
            Checks++;
            last.Remove(habit);

            if (changed is not null)
            {
                yield return changed;
            }
        }
    }

    /// <summary>Whoever comes to a dialog by another press knows that it asks something else.</summary>
    private void follow(string path)
    {
        var isDialog = path.StartsWith("Prompts/", default);
        var here = isDialog ? string.Join('/', path.Split('/').Take(3)) : $"{Hands.Screen}";

        if (here != screen)
        {
            (screen, habit) = (here, isDialog ? $"{here} by {pressed}" : here);
        }

        pressed = path;
    }
}
