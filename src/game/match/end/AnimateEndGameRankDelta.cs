using System.Collections;
using System.Globalization;
using vantrel.data;
using vantrel.leagues;
using vrk.engine.drawing;

namespace vantrel.match.end;

/// <summary>Moves the bar of the player's rank from where it was before the match. What was won shines first; what was lost drains.</summary>
public sealed class AnimateEndGameRankDelta : Subscriber<LeagueStatusData>
{
    /// <summary>As wide as a step of a league.</summary>
    private const float step = 100;

    /// <summary>What the player has.</summary>
    [Authored]
    private Visual topSlider = null!;

    /// <summary>Below it: what they have just won.</summary>
    [Authored]
    private Visual bottomSlider = null!;

    /// <summary>The same for what they have just lost.</summary>
    [Authored]
    private Visual lossSlider = null!;

    [Authored]
    private SceneObject bar = null!;

    /// <summary>What the match has brought.</summary>
    [Authored]
    private Text change = null!;

    /// <summary>How many of the first matches are played.</summary>
    [Authored]
    private Text placementProgressLabel = null!;

    /// <summary>In seconds, like the next ones.</summary>
    [Authored]
    private float startDelay = 0.5f;

    [Authored]
    private float animationDuration = 0.6f;

    [Authored]
    private float lossDuration = 0.4f;

    protected override void modelChanged()
    {
        var info = Model!.Status;
        var gained = (int)(info.NewScore - info.PreviousScore);
        bar.SetActive(!info.IsInPlacement && Model.Tier.League != League.Master);
        placementProgressLabel.Value = info.IsInPlacement ? L.LT("league.placement", info.GamesPlayed, info.GamesPlayed + info.GamesToPlay) : "";
        change.Value = info.IsInPlacement || info.JustCompletedPlacement ? "" : gained.ToString("+0;-0;+0", CultureInfo.CurrentCulture);
        change.Tint = Color.Parse(gained < 0 ? "#D8574A" : "#9BE8A0");

        if (!info.IsInPlacement)
        {
            // A new step begins empty: the old one is seen to its end, and the next screen shows the rank.
            var progress = Model.TryGetOne<BasicTieredProgress>();
            var now = Math.Clamp((progress?.Current ?? 0) / step, 0, 1);
            var before = info.JustCompletedPlacement ? 0 : Math.Clamp((progress?.Previous ?? 0) / step, 0, 1);
            (topSlider.Fill, bottomSlider.Fill, lossSlider.Fill) = (Math.Min(before, now), before, 0);
            StartTask(gained < 0 ? lose(before, now) : gain(before, now));
        }
    }

    private IEnumerator gain(float from, float to)
    {
        yield return Pause.Seconds(startDelay);
        yield return move(bottomSlider, from, to, animationDuration);
        yield return move(topSlider, from, to, animationDuration);
    }

    private IEnumerator lose(float from, float to)
    {
        lossSlider.Fill = from;
        yield return Pause.Seconds(startDelay);
        yield return move(lossSlider, from, to, lossDuration);
    }

    private static IEnumerator move(Visual bar, float from, float to, float duration)
    {
        for (var passed = 0f; passed < duration; passed += Time.Delta)
        {
            bar.Fill = from + ((to - from) * passed / duration);
            yield return null;
        }

        bar.Fill = to;
    }
}
