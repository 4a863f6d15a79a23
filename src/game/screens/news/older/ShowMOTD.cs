using System.Collections;
using vantrel.analytics;
using vantrel.landing;
using vantrel.login;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.prompts.offers;

namespace vantrel.news.older;

/// <summary>Shows the news in their older form, and then leads on if a link was pressed there.</summary>
public sealed class ShowMOTD : Command
{
    public MessageOfTheDayPrompt? Prompt { get; private set; }

    protected override IEnumerator execute()
    {
        if (Finder.FindOrThrow<MOTDDataProvider>().MotdComposition is not { } news)
        {
            yield break;
        }

        Prompt = new MessageOfTheDayPrompt(news);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, Prompt);

        if (Prompt.RunOnDismiss is { } next)
        {
            yield return next;
        }
    }
}

/// <summary>The same from a button.</summary>
public sealed class DisplayMOTDOnSelect : Component
{
    public void Event_DisplayPrompt()
    {
        AnalyticsManager.LogSceneChangeMessage("MOTD");
        CommandUtil.Execute(new ShowMOTD());
    }
}

/// <summary>Shows them after signing in, unless the player has seen the same ones not long ago.</summary>
public sealed class PresentMOTD : Command
{
    private readonly MOTDDataProvider provider = Finder.FindOrThrow<MOTDDataProvider>();

    protected override IEnumerator execute()
    {
        provider.Request();
        yield return new While(() => !provider.Initialized).InterruptAfter(ShowQuilBytes.Patience);

        // Where they were led on meanwhile, as into a match, nobody reads them.
        if (!provider.Initialized
            || !VtrScenesUtil.IsStayingAt(VtrScenes.Landing)
            || (PostLoginTransition.OpeningViewedToday && PostLoginTransition.HasSeenCurrentClientVersion()
                && $"{provider.MessageOfTheDayID}" == Prefs.Instance.LastViewedMessageOfTheDayID.Get().Get()))
        {
            yield break;
        }

        PostLoginTransition.UpdatePostLoginLastViewedTime();

        if (provider.MessageOfTheDayID is { } shown)
        {
            Prefs.Instance.LastViewedMessageOfTheDayID.Set($"{shown}");
        }

        if (provider.MotdComposition is not null)
        {
            AnalyticsManager.LogSceneChangeMessage("MOTD_Login");
            var screen = Engine.Current.Scenes.Current;
            yield return new ShowMOTD();

            if (Homecoming.IsTakenFrom(screen))
            {
                Prefs.Instance.LastViewedMessageOfTheDayID.Set("");
            }
        }
    }
}
