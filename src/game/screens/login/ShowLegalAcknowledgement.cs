using System.Collections;
using vantrel.analytics;
using vantrel.localization;
using vantrel.prompts;
using vrk.core.application;

namespace vantrel.login;

/// <summary>Has the player accept some terms, unless they have already. Without that nobody plays, so the game ends.</summary>
/// <param name="statusCommand">Knows whether they have. It has ended.</param>
/// <param name="titleLocKey">What the terms are called.</param>
/// <param name="imageName">The picture above them.</param>
/// <param name="acceptMessage">Tells the server that the player accepts.</param>
/// <param name="onShownAnalyticCode">Reports that the player sees them.</param>
/// <param name="onAcceptedAnalyticCode">Reports that the player accepts.</param>
public sealed class ShowLegalAcknowledgement(WaitForLegalAcknowledgementStatus statusCommand, string titleLocKey, string imageName, object acceptMessage,
    OnboardingAnalyticsManager.ActionCodes onShownAnalyticCode, OnboardingAnalyticsManager.ActionCodes onAcceptedAnalyticCode) : Command
{
    private const string AcceptButtonTextLocKey = "eula.button.accept";
    private const string DeclineButtonTextLocKey = "eula.button.decline";

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();

        if (statusCommand.Verified)
        {
            yield break;
        }

        if (statusCommand.AcknowledgementText.Length == 0)
        {
            Log.Error($"Failed to show {L.LT(titleLocKey)} because null or empty data was sent by the server.");
            yield break;
        }

        var prompt = new LegalAcknowledgementPrompt(
            titleLocKey, new UnlocalizedText(statusCommand.AcknowledgementText), AcceptButtonTextLocKey, DeclineButtonTextLocKey, imageName);
        OnboardingAnalyticsManager.SendMessage(onShownAnalyticCode);
        var asking = CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, prompt));

        while (!asking.IsEnded)
        {
            if (!session.Initialized)
            {
                // Nobody could be told of the answer.
                asking.Stop();
                yield break;
            }

            yield return null;
        }

        if (prompt.Result)
        {
            session.Write(acceptMessage);
            OnboardingAnalyticsManager.SendMessage(onAcceptedAnalyticCode);
        }
        else if (prompt.Resolved)
        {
            Log.Info("Terms declined, exiting");
            ExitApplicationControl.GlobalForceQuit();

            while (true)
            {
                yield return null;
            }
        }
    }
}
