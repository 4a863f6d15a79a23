using System.Collections;
using vantrel.campaigns;
using vantrel.campaigns.nights;
using vantrel.collection.preview;
using vantrel.leagues;
using vantrel.leagues.messages;
using vantrel.login;
using vantrel.login.account;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.news;
using vantrel.prompts;
using vantrel.quests;
using vantrel.rewards;
using vantrel.tips;
using vantrel.tournaments.live;
using vrk.core.notifications;

namespace vantrel.landing;

/// <summary>
/// Shows players who are home what waits for them, one thing after the other, each as soon as nothing else asks them or leads them elsewhere. Whoever
/// is led away meanwhile sees the rest the next time. What is to be shown at home has a line in <see cref="steps"/>.
/// </summary>
public sealed class Homecoming : Component, IConnectedService
{
    /// <summary>How long new quests can take, in seconds.</summary>
    private const float patience = 2;

    /// <summary>Where the player was last.</summary>
    private Scene? screen;

    /// <summary>Null where nothing is left to be shown.</summary>
    private IEnumerator<IEnumerator>? rest;

    /// <summary>What is left of all that is told once after each sign-in, and with each new day.</summary>
    private Queue<Func<IEnumerator>> greeting = [];

    private StepTask? shown;
    private bool hasUnseen;

    /// <summary>Whether the player is at home and does nothing else. When they sign out, their notifications go first, and the screen a moment later.</summary>
    private static bool isFree => VtrScenesUtil.IsStayingAt(VtrScenes.Landing) && Notifications.Find().Initialized
        && !PrompterUtil.IsPrompting && !CommandRegistry.IsRunning<PlayGameCommand>();

    public static Homecoming Find() => Finder.FindOrThrow<Homecoming>();

    /// <summary>Whether a match has taken the player from a screen. What they had before them there they may not have read, and it has to come again.</summary>
    public static bool IsTakenFrom(Scene screen) => Engine.Current.Scenes.Current != screen
        && (CommandRegistry.IsRunning<PlayGameCommand>() || (Finder.TryFind(out CurrentMatch? match) && match.IsOnBoard));

    /// <summary>What has a screen of its own. After signing in, the player sees it on the way home.</summary>
    public static IEnumerable<Command> OnOtherScreens()
    {
        yield return new PresentAnyPendingLeagueRankUpToPlayer();
        yield return new PresentAllPendingRewardsToPlayer();
        yield return new ShowDesignChanges();
    }

    /// <summary>The player has signed in. Whoever is still being introduced hears no news.</summary>
    public void Greet()
    {
        if (!Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial)
        {
            (greeting, screen) = (greet(), null);
        }
    }

    /// <summary>There may be ranks or prizes that the player hasn't seen.</summary>
    public void ShowUnseen() => (hasUnseen, screen) = (true, null);

    /// <summary>A day or a season can end while the player is there.</summary>
    void IConnectedService.Connect(SessionProvider session)
    {
        session.AddListener<NewDay>(Greet);
        session.AddListener<GroupedLeagueSeasonReset>(ShowUnseen);
    }

    protected override void OnFrame()
    {
        if (shown is { IsEnded: false })
        {
            return;
        }

        if (Engine.Current.Scenes.Current is var current && current != screen)
        {
            screen = current;
            rest = VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing ? steps().GetEnumerator() : null;
        }

        if (rest is null || !isFree)
        {
            return;
        }

        if (rest.MoveNext())
        {
            shown = CommandUtil.Execute(rest.Current);
        }
        else
        {
            rest = null;
        }
    }

    private static Queue<Func<IEnumerator>> greet()
    {
        var news = Finder.FindOrThrow<QuilBytesProvider>();
        return new(
        [
            static () => new PresentNight(),
            static () => new PresentTournamentRoundResultsToPlayer(),
            () => new While(() => QuilBytesProvider.IsOpen && !news.Initialized).InterruptAfter(ShowQuilBytes.Patience),
            static () => new PresentNews(),
        ]);
    }

    /// <summary>Whoever is taken into a match from what they are told hears it again.</summary>
    private IEnumerator tell(Func<IEnumerator> news)
    {
        var home = Engine.Current.Scenes.Current;
        yield return news();

        if (IsTakenFrom(home))
        {
            greeting = new([news, .. greeting]);
        }
    }

    /// <summary>The most important first. Each is reached only while the player is free, and ends at once without anything to show.</summary>
    private IEnumerable<IEnumerator> steps()
    {
        if (hasUnseen)
        {
            hasUnseen = false;
            yield return PostLoginTransition.Follow(OnOtherScreens().Append(new GoToLanding()));
        }

        while (greeting.TryDequeue(out var news))
        {
            yield return tell(news);
        }

        var quests = VantrelDailyQuests.Find();
        yield return new While(() => quests.AwaitingUpdatedQuestData).InterruptAfter(patience);

        if (quests.DisplayQuests)
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, new CurrentQuestsPrompt());
        }

        if (ShowRegistrationUpSellPrompt.IsWanted())
        {
            yield return new ShowRegistrationUpSellPrompt();
        }

        TipProvider.RaiseIfAny(TipProvider.Player_Enters_Landing);
    }
}
