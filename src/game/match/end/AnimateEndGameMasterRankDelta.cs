using System.Collections;
using vantrel.leagues;
using vrk.engine.drawing;

namespace vantrel.match.end;

/// <summary>In the highest league there are no more steps: it counts from the player's place before the match to that after it.</summary>
public sealed class AnimateEndGameMasterRankDelta : Subscriber<LeagueStatusData>
{
    /// <summary>In seconds, however far it goes.</summary>
    private const float duration = 1;

    [Authored]
    private Text rankLabel = null!;

    protected override void modelChanged()
    {
        rankLabel.Value = "";

        if (Model!.Tier.League == League.Master)
        {
            StartTask(count(Model.League));
        }
    }

    private void show(int place) => rankLabel.Value = L.LT("league.place", L.Amount(place));

    private IEnumerator count(VantrelLeagues league)
    {
        var (before, request) = (RememberMasterRanks.Of(league)?.Get() ?? -1, new GetUserLeagueRank(league));

        if (before > 0)
        {
            show(before);
        }

        yield return request;

        if (request.Rank is not { } now)
        {
            yield break;
        }

        // Without a known place there is nothing to count from.
        for (var passed = 0f; before > 0 && passed < duration; passed += Time.Delta)
        {
            show(before + (int)((now - before) * (passed / duration)));
            yield return null;
        }

        show(now);
    }
}
