/*
 * Keeps a button in step with whether a friend can be challenged, and hands a click to the social
 * provider. One condition, isPossible, decides whether the button is in sight, whether it is grey
 * and whether a click counts. It reads the match and the campaigns, so start() has to look those
 * up first.
 */
using vantrel.campaigns;
using vantrel.match.state;
using vantrel.social;
using vantrel.social.friends;
using vrk.engine.ui;

namespace vantrel.social.challenges;

/// <summary>Asks a friend to play. It is there only while both could.</summary>
public sealed class ChallengeFriendButton : VersionedSubscriber<Friend>
{
    [Authored]
    private Button button = null!;

    /// <summary>Whether it stays, and is grey, while there can be no match.</summary>
    [Authored]
    private bool staysInSight;

    private CurrentMatch match = null!;
    private AdvancedCampaignProvider campaigns = null!;

    private bool isPossible => Model!.AvailableForChallenge && !Data!.Has<FriendInvite>() && !match.IsOnBoard && !campaigns.InTutorial;

    public void Click()
    {
        if (isPossible)
        {
            Finder.FindOrThrow<IVantrelSocialProvider>().ChallengeFriend(Model!);
        }
    }

    protected override void start()
    {
        match = Finder.FindOrThrow<CurrentMatch>();
        campaigns = Finder.FindOrThrow<AdvancedCampaignProvider>();
    }

    /// <summary>
    /// A match or the tutorial can begin or end while the friend stays the same, so dirtyUpdate()
    /// alone would leave the button stale.
    /// </summary>
    protected override void update()
    {
        base.update();
        show();
    }

    protected override void dirtyUpdate() => show();

    private void show()
    {
        // isPossible reads Model without a check, so nothing is decided before there is one.
        if (Model is null)
        {
            return;
        }

        button.SetActive(staysInSight || isPossible);
        button.Interactable = isPossible;
    }
}
