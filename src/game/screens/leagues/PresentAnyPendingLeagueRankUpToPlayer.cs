/*
 * Goes through the pending notifications and plays a league screen for those that need one, one
 * after another. If there is a season reset, it is all that this run shows; otherwise each rank-up
 * gets its own command. Both go through present, which keeps the running command where Interrupt
 * can reach it and carries its interruption back, so that the loop stops.
 */
using System.Collections;
using vantrel.leagues.messages;
using vantrel.navigation;
using vrk.core.notifications;

namespace vantrel.leagues;

/// <summary>Shows the player each rank that they have gained and not seen yet. A new season comes first, and then old ranks are no news.</summary>
public sealed class PresentAnyPendingLeagueRankUpToPlayer : Command, IInterruptable
{
    private InterruptableScreenFlowCommand? presentation;

    public bool Interrupted { get; private set; }

    public void Interrupt()
    {
        presentation?.Interrupt();
        Interrupted = true;
    }

    protected override IEnumerator execute()
    {
        if (Notifications.Find() is not { Initialized: true } notifications)
        {
            yield break;
        }

        // Copied first, so that the loops don't walk the live list while screens acknowledge what
        // they have shown.
        object?[] payloads = [.. notifications.All.Select(static notification => notification.Payload)];
        LeagueRank[] rankUps = [.. payloads.OfType<LeagueRank>().Where(static rank => rank.IsRankUp)];

        if (findReset(payloads) is { } reset)
        {
            var season = new PresentGroupedLeagueResetsToPlayer(reset);
            yield return present(season);

            if (season.WasSeen)
            {
                // A group made here from single resets is not itself a payload, so the singles are
                // acknowledged one by one. If the season wasn't seen, they and the rank-ups stay
                // pending.
                foreach (var seen in payloads.Where(payload => payload is LeagueSeasonReset || rankUps.Contains(payload)))
                {
                    notifications.Acknowledge(seen!);
                }
            }

            yield break;
        }

        foreach (var rankUp in rankUps)
        {
            yield return present(new PresentLeagueRankUpToPlayer(rankUp));

            if (Interrupted)
            {
                yield break;
            }
        }
    }

    /// <summary>Resets that came one by one are shown together too.</summary>
    private static GroupedLeagueSeasonReset? findReset(object?[] payloads) =>
        payloads.OfType<GroupedLeagueSeasonReset>().LastOrDefault()
        ?? (payloads.OfType<LeagueSeasonReset>().ToList() is { Count: > 0 } single ? new GroupedLeagueSeasonReset { Resets = single } : null);

    private IEnumerator present(InterruptableScreenFlowCommand next)
    {
        presentation = next;
        yield return next;
        // Adds to the flag, so an Interrupt that came during the screen isn't erased.
        Interrupted |= next.Interrupted;
    }
}
