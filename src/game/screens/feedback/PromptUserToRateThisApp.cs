using System.Collections;
using vantrel.analytics;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.ui.links;
using vrk.core.switchboard;
using vrk.core.zarnServer;

namespace vantrel.feedback;

/// <summary>
/// Asks a player who has just had a success to rate the game, once a day at most. Who has rated it, or doesn't want to, is never asked
/// again. Run it when the player is back on the home screen.
/// </summary>
public sealed class PromptUserToRateThisApp : Command
{
    private const double SHOW_PROMPT_FREQUENCY_HOURS = 24;
    private const string feature = "ratethisapppromptfeature";

    private static ZarnTime now => new(Engine.Current.Host.Now.ToUnixTimeMilliseconds());

    protected override IEnumerator execute()
    {
        var prefs = Prefs.Instance;
        var isAllowed = prefs.AllowAppRatingPrompt_Android.Get();
        var page = prefs.StorePageURL.Get().Get();
        var lastTime = prefs.LastViewedRateThisApp.Get().Get() ?? ZarnTime.MinValue;

        if (!isAllowed.Get()
            || page.Length == 0
            || now - lastTime < TimeSpan.FromHours(SHOW_PROMPT_FREQUENCY_HOURS)
            || !Finder.FindOrThrow<FeatureSwitchboard>().GetStatus(feature))
        {
            yield break;
        }

        prefs.LastViewedRateThisApp.Set(now);
        var prompt = new RateThisAppPrompt();
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, prompt);

        if (prompt.Result is not { } choice)
        {
            yield break;
        }

        AnalyticsManager.LogAnalyticsMessage(new AnalyticsAppRatingChoice(choice.Name));

        if (choice != RateThisAppPrompt.RateThisAppPromptChoice.RateLater)
        {
            prefs.AllowAppRatingPrompt_Android.Set(false);
        }

        if (choice == RateThisAppPrompt.RateThisAppPromptChoice.RateNow)
        {
            GoToUrl.Open(page);
        }
    }
}
