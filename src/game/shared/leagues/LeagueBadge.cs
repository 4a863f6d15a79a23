using System.Collections;
using System.Numerics;
using vrk.engine.drawing;

namespace vantrel.leagues;

/// <summary>Shows a league as how far the moon has come before the sun.</summary>
public sealed class LeagueBadge : Subscriber<LeagueStatusData>
{
    private static readonly Dictionary<League, Phase> phases = new()
    {
        [League.Bronze] = new("#D9824A", "#E08A50", 150, 96),
        [League.Silver] = new("#C4CEE2", "#AFC0E4", 96, 62),
        [League.Gold] = new("#F0B640", "#FFC24D", 56, 36),
        [League.Diamond] = new("#7FD4FF", "#7FC8FF", 24, 15),
        [League.Master] = new("#FFE9B8", "#FFD98A", 0, 0),
    };

    private static readonly Phase unranked = new("#8A90A4", "#8A90A4", 400, 260);

    [Authored]
    private Visual sun = null!;

    [Authored]
    private Visual glow = null!;

    [Authored]
    private RectTransform moon = null!;

    /// <summary>Only the highest league has light all around it.</summary>
    [Authored]
    private SceneObject corona = null!;

    /// <summary>The one stone that still shines before that.</summary>
    [Authored]
    private SceneObject jewel = null!;

    /// <summary>Keeps the picture of each league, where a badge stands still.</summary>
    [Authored]
    private Still? still;

    /// <summary>How long the moon takes from the league before, in seconds; 0 where it stands still.</summary>
    [Authored]
    private float duration;

    protected override void modelChanged()
    {
        var (league, phase) = (Model!.Tier.League, phases.GetValueOrDefault(Model.Tier.League, unranked));

        if (still.Exists())
        {
            still.Key = $"badge {league}";
        }

        sun.Tint = Color.Parse(phase.Sun);
        glow.Tint = Color.Parse(phase.Glow);
        corona.SetActive(league == League.Master);
        jewel.SetActive(league == League.Diamond);

        // Another league may have come before the moon was there.
        StopTasks();
        moon.AnchoredPosition = phase.Moon;

        if (duration > 0 && findLeagueBefore() is var before && before != league)
        {
            StartTask(slide(phases.GetValueOrDefault(before, unranked).Moon, phase.Moon));
        }
    }

    /// <summary>None before the first rank, whichever that is.</summary>
    private League findLeagueBefore() => Model!.Status.JustCompletedPlacement
        ? League.InPlacement
        : LeagueProvider.Find().GetTiers(Model.League).TierForScore(Model.Status.PreviousScore).League;

    private IEnumerator slide(Vector2 from, Vector2 to)
    {
        // Whoever turns to something else meanwhile finds it there when they come back.
        try
        {
            for (var passed = 0f; passed < duration; passed += Time.Delta)
            {
                var part = passed / duration;
                moon.AnchoredPosition = Vector2.Lerp(from, to, part * part * (3 - (2 * part)));
                yield return null;
            }
        }
        finally
        {
            moon.AnchoredPosition = to;
        }
    }

    private sealed record Phase(string Sun, string Glow, float X, float Y)
    {
        public Vector2 Moon => new(X, Y);
    }
}
