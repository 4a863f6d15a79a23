using vrk.engine.ui;

namespace vantrel.campaigns;

/// <summary>Shows something that catches the eye of players who are still being introduced, such as a glow around the button to press next.</summary>
public sealed class TutorialFxActivator : Component
{
    /// <summary>What is meant. While it can't be used nothing draws attention to it.</summary>
    [Authored]
    private Selectable? selectable;

    [Authored]
    private SceneObject fxObject = null!;

    private AdvancedCampaignProvider campaigns = null!;

    protected override void OnStarted() => campaigns = Finder.FindOrThrow<AdvancedCampaignProvider>();

    protected override void OnFrame() => fxObject.SetActive(campaigns.InTutorial && (!selectable.Exists() || selectable.IsInteractable()));

    protected override void OnDisabled()
    {
        if (fxObject.Exists())
        {
            fxObject.SetActive(false);
        }
    }
}
