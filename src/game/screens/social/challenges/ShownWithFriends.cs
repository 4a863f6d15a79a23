using vantrel.campaigns;
using vantrel.social;

namespace vantrel.social.challenges;

/// <summary>Shows something during a match only where the player can have friends, and only while the server lets them talk.</summary>
public sealed class ShownWithFriends : Component
{
    [Authored]
    private SceneObject target = null!;

    protected override void OnFrame() =>
        target.SetActive(Finder.TryFind(out IVantrelSocialProvider? friends)
            && !friends.Bulwarked
            && !Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial);
}
