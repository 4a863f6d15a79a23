using vantrel.campaigns;
using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>Has the control on its object be of no use to players who come to the screen while they are still being introduced to the game.</summary>
public sealed class DisableSelectableInTutorial : Component
{
    protected override void OnStarted()
    {
        if (Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial)
        {
            this.GetComponentOrThrow<Selectable>().Interactable = false;
        }
    }
}
