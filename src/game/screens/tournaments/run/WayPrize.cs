using vantrel.tournaments.data;
using vantrel.tournaments.prizes;
using vantrel.tournaments.records;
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

    [Authored]
    private LayoutItem room = null!;

    [Authored]
    private SceneObject sure = null!;

    [Authored]
    private Group contents = null!;

    [Authored]
    private SubscriptionProvider provider = null!;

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
}
