using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.ranking.views;

/// <summary>Says how many packs or premium cards a league brings. What it doesn't bring is hidden, and one alone needs no number.</summary>
public sealed class SeasonRewardCount : Subscriber<SeasonRewardTooltipRewardsData>
{
    /// <summary>That of the cards; packs if empty.</summary>
    [Authored]
    private string rarityToDisplay = "";

    [Authored]
    private SceneObject shown = null!;

    [Authored]
    private SceneObject badge = null!;

    [Authored]
    private Text countLabel = null!;

    protected override void modelChanged()
    {
        var count = rarityToDisplay.Length == 0 ? Model!.PacksCount : Model!.Rarities.Count(rarity => rarity == rarityToDisplay);
        shown.SetActive(count > 0);
        badge.SetActive(count > 1);
        countLabel.Value = $"×{count.ToString(CultureInfo.CurrentCulture)}";
    }
}
