/*
 * Brings a player back to the landing screen, which IsAt recognises for both ways there. Go scores
 * what can be pressed by how it reads and how often it was tried, presses the best, and plays on
 * in a match it meets. GoBack presses only Escape, and also ends where there is a choice to make.
 * Both count down from thirty and look at the controls anew each turn.
 */
using System.Text.RegularExpressions;
using vantrel.navigation;
using vrk.engine.host;
using vrk.engine.ui;

namespace vantrel.testing.curious;

/// <summary>From wherever a player is there is a way home, which they can find.</summary>
internal sealed partial class WayHome(Hands hands, Eyes eyes)
{
    private const int longest = 30;

    /// <summary>Takes the sensible way.</summary>
    /// <returns>Whether there was one.</returns>
    public bool Go()
    {
        // Counted by path and text together, so a button whose label has changed counts as
        // untried.
        var pressed = new Dictionary<string, int>();
        var played = 0;
        var from = Hands.Screen;

        for (var left = longest; !hands.IsOver; left--)
        {
            hands.WaitForLine();
            var controls = hands.FindControls();

            if (controls.Count == 0 || IsAt(controls))
            {
                return controls.Count > 0;
            }

            // Comes after the look for home, so that the last press can still turn out to have led
            // there.
            if (left <= 0)
            {
                eyes.Tell($"no way home from {from}, but to {Hands.Screen}");
                return false;
            }

            if (Hands.Screen == VtrScenes.Playmat && played++ < 2 && hands.Play(left, 1000))
            {
                // Gives the step back: up to two bouts of play cost none.
                left++;
                continue;
            }

            var ways = controls.ConvertAll(static one => (one.Path, Text: Hands.Describe(one.Control)));

            // What has led on and is gone may be needed on the next page again.
            foreach (var gone in pressed.Keys.Except(ways.Select(static one => one.Text)).Where(static one => onwards().IsMatch(one)).ToArray())
            {
                pressed.Remove(gone);
            }

            // The lowest score wins, the first among equals. An onward control starts at -5 and
            // after two presses stands at 1, behind an untried plain one at 0. A backward one
            // starts at 5, behind a plain one pressed once, at 3.
            var (path, best) = ways.MinBy(one =>
                (pressed.GetValueOrDefault(one.Text) * 3) - (onwards().IsMatch(one.Text) ? 5 : 0) + (backwards().IsMatch(one.Text) ? 5 : 0));

            // On even steps Escape takes the place of a choice that doesn't lead onwards, and
            // isn't counted as a press.
            if (left % 2 == 0 && !onwards().IsMatch(best))
            {
                hands.Game.Input.Press(Key.Escape);
                continue;
            }

            pressed[best] = pressed.GetValueOrDefault(best) + 1;
            hands.Reach(path);
            // The answer isn't needed, only the frames that IsGone runs until the press shows or
            // the picture rests.
            hands.IsGone(hands.Press(wait: 10));
            hands.Game.Settle();
        }

        return false;
    }

    /// <summary>Presses nothing but "back", which leads to where home can be seen, or to what the player has to decide.</summary>
    public void GoBack()
    {
        var from = Hands.Screen;

        for (var left = longest; left > 0 && !isOver(); left--)
        {
            hands.WaitForLine();

            if (hands.FindControls() is var controls && (IsAt(controls) || controls.Exists(static one => waysOn().IsMatch(one.Path))))
            {
                return;
            }

            // Nobody leaves what they haven't seen.
            hands.Game.RunFrames(15);
            hands.Game.Input.Press(Key.Escape);
        }

        if (!isOver())
        {
            eyes.Tell($"\"back\" alone doesn't lead home from {from}, but to {Hands.Screen}");
        }

        bool isOver() => hands.IsOver || Hands.Screen is VtrScenes.Playmat or VtrScenes.MatchQueue;
    }

    public bool IsAt(List<(string Path, Selectable Control)> controls) =>
        Hands.Screen == VtrScenes.Landing && !hands.Game.Texts("Prompts").Any() && controls.Count > 5;

    /// <summary>
    /// Found anywhere in path or text, even inside a word: "ok" also meets "token".
    /// </summary>
    [GeneratedRegex(
        @"home|back|close|leave|continue|ok|done|skip|later|another time|discard|understood|giveUp|give up|resign|\bquit|don't save|RedButton",
        RegexOptions.IgnoreCase)]
    private static partial Regex onwards();

    [GeneratedRegex(@"cancel|stay|import|export|again|retry|anew|report", RegexOptions.IgnoreCase)]
    private static partial Regex backwards();

    [GeneratedRegex("^Navigation/bar/Screens/Home|/Choice/Box/Buttons/|^Screen/Content/Panel/take$")]
    private static partial Regex waysOn();
}
