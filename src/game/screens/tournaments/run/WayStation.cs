using System.Globalization;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.tournaments.run;

/// <summary>So many wins, on the way of a run. What the player has passed is golden.</summary>
public sealed class WayStation : Component
{
    /// <summary>One for each look, of which one shows.</summary>
    [Authored]
    private SceneObject passed = null!;

    [Authored]
    private SceneObject here = null!;

    [Authored]
    private SceneObject ahead = null!;

    [Authored]
    private Text[] numbers = [];

    /// <summary>The line from the station before, and how much of it is golden.</summary>
    [Authored]
    private SceneObject lineBefore = null!;

    [Authored]
    private SceneObject goldBefore = null!;

    [Authored]
    private SceneObject lineAfter = null!;

    [Authored]
    private SceneObject goldAfter = null!;

    /// <param name="number">Which one it is.</param>
    /// <param name="wins">That the player has.</param>
    /// <param name="last">Where the way ends.</param>
    /// <param name="hasJustWon">Whether the line still has to run here, or on from here.</param>
    public void Show(int number, int wins, int last, bool hasJustWon)
    {
        passed.SetActive(number < wins);
        here.SetActive(number == wins);
        ahead.SetActive(number > wins);
        lineBefore.SetActive(number > 0);
        goldBefore.SetActive(number <= wins);
        lineAfter.SetActive(number < last);
        goldAfter.SetActive(number < wins);

        foreach (var text in numbers)
        {
            text.Value = number.ToString(CultureInfo.CurrentCulture);
        }

        if (hasJustWon)
        {
            this.GetComponentOrThrow<Animator>().SetTrigger(number == wins ? "Arrive" : "Leave");
        }
    }
}
