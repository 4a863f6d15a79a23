using vantrel.campaigns;
using vantrel.match.state;
using vantrel.platform;
using vrk.core.application;

namespace vantrel.navigation;

/// <summary>Hides its object on screens and in situations where it is of no use, and shows it again afterwards.</summary>
public sealed class HideButton : Component
{
    [Authored]
    public bool HideInMatch { get; set; }

    [Authored]
    public bool HideInMatchOnMobile { get; set; }

    [Authored]
    public bool HideOutOfMatch { get; set; }

    /// <summary>Whether it is only for matches of several games.</summary>
    [Authored]
    public bool HideOutOfMultiGameMatch { get; set; }

    /// <summary>Whether it is only for those to whom a defeat costs something: in their rank, or in a run.</summary>
    [Authored]
    public bool HideWhereNothingIsLost { get; set; }

    [Authored]
    public bool HideBetweenGames { get; set; }

    [Authored]
    public bool HideInTutorial { get; set; }

    [Authored]
    public bool HideOnMobile { get; set; }

    [Authored]
    public bool HideOnDesktop { get; set; }

    [Authored]
    public bool HideOnAndroid { get; set; }

    [Authored]
    public bool HideOnSwitch { get; set; }

    [Authored]
    public bool HideOnReward { get; set; }

    [Authored]
    public bool HideOnCampaignRewardPreview { get; set; }

    /// <param name="inMatch">Whether the player is in a match.</param>
    /// <param name="match">The last match; null before the first.</param>
    public bool ShouldShowButton(bool inMatch, CurrentMatch? match)
    {
        var scene = VtrScenesUtil.GetCurrentVtrScene();
        var isMobile = VantrelPlatformUtil.CurrentPlatformIsMobile;

        return !((HideOnMobile && isMobile)
            || (HideOnDesktop && !isMobile)
            || (HideOnAndroid && VRKApplication.isMobilePlatform)
            || (HideOnSwitch && VRKApplication.isConsolePlatform)
            || (HideOnReward && scene == VtrScenes.Rewards)
            || (HideOnCampaignRewardPreview && scene == VtrScenes.CardPreview)
            || (HideOutOfMatch && !(inMatch && scene == VtrScenes.Playmat))
            || (inMatch && (HideInMatch || (HideInMatchOnMobile && isMobile)))
            || (HideOutOfMultiGameMatch && !(match.Exists() && match.MultigameMatch))
            || (HideWhereNothingIsLost && !(match.Exists() && match.DefeatCounts))
            || (HideBetweenGames && match.Exists() && match.IsBetweenGames)
            || (HideInTutorial && Finder.TryFind(out AdvancedCampaignProvider? campaigns) && campaigns.InTutorial));
    }

    protected override void OnCreated()
    {
        Engine.Current.Scenes.Loaded += follow;

        // The one on which the player is can change without any that loads.
        Engine.Current.Scenes.CurrentChanged += follow;
        show();
    }

    protected override void OnDestroyed()
    {
        Engine.Current.Scenes.Loaded -= follow;
        Engine.Current.Scenes.CurrentChanged -= follow;
    }

    private void follow(Scene scene, LoadMode mode) => show();

    private void follow(Scene before, Scene now) => show();

    private void show()
    {
        var match = CurrentMatch.Instance;
        this.SetActive(ShouldShowButton(match.Exists() && match.InMatch, match));
    }
}
