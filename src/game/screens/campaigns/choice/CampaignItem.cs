using vantrel.navigation;
using vrk.core.ui;
using vrk.engine.drawing;

namespace vantrel.campaigns.choice;

/// <summary>A campaign among others. It says what comes before it, if that isn't over yet.</summary>
public sealed class CampaignItem : VersionedSubscriber<AdvancedCampaignProgressData>, ISelectableValidator
{
    [Authored]
    private Text label = null!;

    /// <summary>Shown once the player is through with it.</summary>
    [Authored]
    private SceneObject complete = null!;

    /// <summary>Shown while something else has to be completed first.</summary>
    [Authored]
    private SceneObject locked = null!;

    public bool Validate => before is null;

    public bool enabled => Enabled;

    protected override ulong version => base.version + L.Version;

    private DataComposition? before => Data?.TryGetOne<CampaignData>()?.PrerequisiteCampaignID is { } id
        && Finder.FindOrThrow<AdvancedCampaignProvider>() is { Initialized: true } campaigns && campaigns.All.TryGetValue(id, out var campaign)
        && campaign.TryGetOne<AdvancedCampaignProgressData>()?.Status != CampaignProgressStatus.Completed ? campaign : null;

    public void Enter()
    {
        if (Validate && Data?.GetOne<CampaignData>().CampaignID is { } id)
        {
            CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new EnterAdvancedCampaign(id)));
        }
    }

    protected override void dirtyUpdate()
    {
        label.Value = before is { } other ? L.LT("road.choice.locked", other.GetOne<NameLookup>().Name ?? "") : L.LT(Model!.Status switch
        {
            CampaignProgressStatus.InProgress => "road.choice.goOn",
            CampaignProgressStatus.Unstarted => "road.choice.begin",
            _ => "road.choice.again",
        });
        complete.SetActive(Model!.Status == CampaignProgressStatus.Completed);
        locked.SetActive(before is not null);
    }
}
