/*
 * Shows and tints the star through one look-up in a table of colours; a rank without a colour
 * there, such as Unranked, hides it.
 */
using vantrel.community;
using vrk.engine.drawing;

namespace vantrel.ranking.views;

/// <summary>A small star beside those who have done something for the community.</summary>
public sealed class CommunityRankSign : Subscriber<CommunityRankData>
{
    private static readonly Dictionary<CommunityRank, Color> tints = new()
    {
        [CommunityRank.Bronze] = Color.Parse("#D9824A"),
        [CommunityRank.Silver] = Color.Parse("#C4CEE2"),
        [CommunityRank.Gold] = Color.Parse("#F0B640"),
        [CommunityRank.Diamond] = Color.Parse("#7FD4FF"),
    };

    [Authored]
    private Icon sign = null!;

    protected override void modelChanged()
    {
        // On a miss the tint is the default colour, unseen because the sign is hidden.
        sign.Object.SetActive(tints.TryGetValue(Model!.Rank, out var tint));
        sign.Tint = tint;
    }
}
