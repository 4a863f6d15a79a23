using vantrel.data;
using vrk.core.ui.prompts;

namespace vantrel.prompts.behaviours;

/// <summary>Has a <see cref="AndroidSceneLoadingPrompt"/> show one of some places, and go when something else comes.</summary>
public sealed class AndroidSceneLoadingBehaviour : PromptBehaviour<AndroidSceneLoadingPrompt>
{
    [Authored]
    private List<string> randomImages = [];

    protected override void initialize()
    {
        this.GetComponentForced<SubscriptionProvider>().Data = new DataComposition(new BasicImage(randomImages[Random.Shared.Next(randomImages.Count)]));
        Prompt!.HasDisplayed = true;
        Prompt.OnYield += leave;
    }

    protected override void OnDestroyed() => Prompt!.OnYield -= leave;

    private void leave()
    {
        this.SetActive(false);
        Prompt!.Stop();
    }
}
