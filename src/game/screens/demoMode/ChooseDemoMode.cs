using System.Collections;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.social;

namespace vantrel.demoMode;

/// <summary>Asks whoever sets the game up whether visitors will play it, where this build is made for that.</summary>
public sealed class ChooseDemoMode : Command
{
    protected override IEnumerator execute()
    {
        if (!Prefs.Instance.DemoModeAvailable)
        {
            yield break;
        }

        if (!DemoMode.Activated)
        {
            var question = new BinaryPrompt("demo.enableprompt.message", "prompt.generic.no", "prompt.generic.yes");
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, question);
            DemoMode.Activated = question.Result;
        }

        // Until then nobody knew whether there are friends here.
        Finder.FindOrThrow<VantrelSocialProvider>().InitializePostDemoModeChoice();
    }
}
