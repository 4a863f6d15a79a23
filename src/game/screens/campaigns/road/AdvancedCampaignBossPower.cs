using vantrel.profile;
using vrk.engine.drawing;

namespace vantrel.campaigns.road;

/// <summary>Tells of a rule that only the opponent has. It is gone where they have none.</summary>
public sealed class AdvancedCampaignBossPower : VersionedSubscriber<AvatarData>
{
    [Authored]
    private SceneObject all = null!;

    [Authored]
    private Text title = null!;

    [Authored]
    private Text text = null!;

    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate()
    {
        (title.Value, text.Value) = (Model!.AvatarGameTextTitle, Model.AvatarGameText);
        all.SetActive(Model.AvatarGameText.Length > 0);
    }
}
