using System.Collections;
using vantrel.tournaments.data;
using vantrel.tournaments.prizes;
using vantrel.tournaments.records;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tournaments.run;

/// <summary>What some wins of a run bring. The one that the player has for sure has a golden edge, and lesser ones are grey.</summary>
public sealed class WayPrize : Component
{
    /// <summary>Between two of them.</summary>
    private const float spacing = 12;

    /// <summary>Of one thing, with the space beside it. Where there is less room, they are smaller.</summary>
    private const float widthOfOne = 110;

    /// <summary>How long the golden line runs before.</summary>
    private const float lineSeconds = 0.6f;

    private const float moveSeconds = 0.3f;

    [Authored]
    private LayoutItem room = null!;

    [Authored]
    private SceneObject sure = null!;

    [Authored]
    private Group contents = null!;

    [Authored]
    private SubscriptionProvider provider = null!;

    /// <summary>Makes what is reached jump.</summary>
    [Authored]
    private Animator jump = null!;

    /// <summary>The golden edge comes over from the prize before, once the line has run here.</summary>
    /// <param name="before">Null if there was none.</param>
    public void Reach(WayPrize? before) => StartTask(reach(before));

    /// <param name="prize">Null for nothing.</param>
    /// <param name="count">How many stations it is wide.</param>
    /// <param name="stationWidth">How wide one of them is.</param>
    public void Show(AsyncTournamentPrize? prize, int count, float stationWidth, int wins)
    {
        room.PreferredWidth = (count - 1) * spacing;
        room.FlexibleWidth = count;
        sure.SetActive(prize?.Covers(wins) == true);
        contents.Opacity = prize is { End: >= 0 } && prize.End < wins ? 0.4f : 1;

        if (prize is not null)
        {
            var needed = TournamentPrizeRewardDisplay.Merge(prize.Rewards).Count * widthOfOne;
            contents.Transform.LocalScale = new Vector3(MathF.Min(1, count * stationWidth / needed));
            provider.Data = new DataComposition(new TournamentPrizeData(prize, PrizeType.Run));
        }
    }

    private IEnumerator reach(WayPrize? before)
    {
        sure.SetActive(false);

        if (before.Exists())
        {
            before.sure.SetActive(true);
        }

        yield return new Wait(lineSeconds);
        sure.SetActive(true);
        jump.SetTrigger("Jump");

        if (!before.Exists())
        {
            yield break;
        }

        before.sure.SetActive(false);
        var way = before.Transform.LocalPosition.X - Transform.LocalPosition.X;

        for (var passed = 0f; passed < moveSeconds; passed += Time.Delta)
        {
            sure.Transform.LocalPosition = new Vector3(way * (1 - Easing.OutCubic(passed / moveSeconds)), 0, 0);
            yield return null;
        }

        sure.Transform.LocalPosition = Vector3.Zero;
    }
}
