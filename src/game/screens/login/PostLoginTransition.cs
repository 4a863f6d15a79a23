using System.Collections;
using vantrel.collection.preview;
using vantrel.campaigns;
using vantrel.campaigns.nights;
using vantrel.cards.archetypes;
using vantrel.decks.formats;
using vantrel.demoMode;
using vantrel.leagues;
using vantrel.looks.choices;
using vantrel.match.emotes;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.news;
using vantrel.preferences;
using vantrel.rewards;
using vantrel.startup;
using vantrel.tournaments.live;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.settings.prefs;
using vrk.core.zarnServer;

namespace vantrel.login;

/// <summary>
/// Takes a player who has signed in to where they go on: into the match that they were in, or to the home screen. What they are shown
/// on the way has a line in <see cref="way"/>.
/// </summary>
/// <param name="home">The home screen, if it is built already and only waits to be shown.</param>
public sealed class PostLoginTransition(SceneLoad? home = null) : Command
{
    /// <summary>Whether it is too early to show this player the news again.</summary>
    public static bool OpeningViewedToday =>
        now - (Prefs.Instance.LastViewedPostLogin.Get().Get() ?? ZarnTime.MinValue) < TimeSpan.FromHours(Prefs.Instance.MessageOfTheDayOpeningFrequency);

    private static ZarnTime now => new(Engine.Current.Host.Now.ToUnixTimeMilliseconds());

    /// <summary>Whether this player has been here before with this version of the game. From now on they have.</summary>
    public static bool HasSeenCurrentClientVersion()
    {
        var hasSeen = Prefs.Instance.LastViewedClientVersion == ClientVersion.Version;

        if (!hasSeen)
        {
            Prefs.Instance.LastViewedClientVersion.Set(ClientVersion.Version);
        }

        return hasSeen;
    }

    /// <summary>The player sees the news.</summary>
    public static void UpdatePostLoginLastViewedTime() => Prefs.Instance.LastViewedPostLogin.Set(now);

    protected override IEnumerator execute()
    {
        try
        {
            yield return prepare();

            // The session has ended on the way here, and who tells the player so also leads back.
            if (!Archetypes.Find().Initialized)
            {
                yield break;
            }

            if (Finder.TryFind(out ReconnectStatus? match) && match.ReconnectIfNeeded())
            {
                // The match leads on. Others who wait for the player would take them out of it without a word.
                CommandUtil.Execute(new PresentPendingSynchronousMatchNotificationsToPlayer());
                CommandUtil.Execute(new PresentPendingSynchronousDraftNotificationsToPlayer());
                CommandUtil.Execute(goOnAtHome());
                yield break;
            }

            resetTotemTransformPrefsIfNeeded();
            yield return follow(way());
        }
        finally
        {
            // Nobody else waits for it, if it still does.
            home?.Cancel();
        }
    }

    /// <summary>An interrupted step has led the player elsewhere, and ends all this.</summary>
    private static IEnumerator follow(IEnumerable<IEnumerator> steps)
    {
        foreach (var step in steps)
        {
            yield return step;

            if (step is IInterruptable { Interrupted: true })
            {
                yield break;
            }
        }
    }

    /// <summary>Whoever came back into a match sees once they are home what all others have seen on the way there.</summary>
    private static IEnumerator goOnAtHome()
    {
        yield return new WaitForHome();

        // Whoever is still being introduced hears no news.
        if (!Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial)
        {
            resetTotemTransformPrefsIfNeeded();
            yield return follow(rest());
        }
    }

    /// <summary>The way of those who are home already. A match that was over before they came has shown them no prizes.</summary>
    private static IEnumerable<IEnumerator> rest()
    {
        yield return new PresentAnyPendingLeagueRankUpToPlayer();
        yield return new PresentAllPendingRewardsToPlayer();
        yield return new ShowDesignChanges();

        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing)
        {
            yield return new GoToLanding(checkNewQuests: false);
        }

        yield return new PresentNight();
        yield return new PresentTournamentRoundResultsToPlayer();
        yield return new PresentNews();
    }

    private static IEnumerator prepare()
    {
        if (AccountProvider.Find() is { Initialized: true } player)
        {
            yield return new FixupLegacyEmotes(player.Account);
        }

        if (Archetypes.Find() is { Initialized: true } cards)
        {
            ArchetypeUtil.SetupDeckFormatArchetypes(cards.All.Values, Finder.FindOrThrow<DeckValidationProvider>().Validators);
        }
    }

    /// <summary>What the totems looked like belongs to the last match.</summary>
    private static void resetTotemTransformPrefsIfNeeded()
    {
        foreach (var state in (ReadOnlySpan<StringPrefDefinition>)[Prefs.Instance.LastPlayer1TotemStateTrigger, Prefs.Instance.LastPlayer2TotemStateTrigger])
        {
            if (state.Get().Get().Length > 0)
            {
                state.Set("");
            }
        }
    }

    /// <summary>
    /// One after the other. A step that has nothing to show ends at once; while none shows a screen of its own, the home screen waits
    /// ready. What is added here belongs into <see cref="rest"/> too, unless a match or the home screen shows it by itself.
    /// </summary>
    private IEnumerable<IEnumerator> way()
    {
        if (DemoMode.Activated)
        {
            // Visitors have a home screen of their own.
            home?.Cancel();
            yield return new GoToLanding(checkNewQuests: false);
            yield break;
        }

        yield return new PresentAnyPendingLeagueRankUpToPlayer();
        yield return new PresentAllPendingRewardsToPlayer();
        yield return new ShowDesignChanges();

        // Whoever has the game begin on another screen is there for that one.
        var goesHome = home is not { Name: not nameof(VtrScenes.Landing) };

        if (goesHome)
        {
            yield return new IntroducePlayer();
        }

        yield return new PresentPendingAvatarChoice();
        yield return new PresentPendingTotemChoice();
        yield return arrive();
        yield return new PresentNight();
        yield return new PresentPendingSynchronousMatchNotificationsToPlayer();
        yield return new PresentPendingSynchronousDraftNotificationsToPlayer();
        yield return new PresentTournamentRoundResultsToPlayer();

        if (goesHome)
        {
            yield return new PresentNews();
        }

        if (Finder.TryFind(out PostLandingTransitionBehaviour? news))
        {
            yield return news.OnTransitionFinished();
        }
    }

    private IEnumerator arrive()
    {
        // A download, or what the player was shown, has taken its place meanwhile.
        if (home is not { IsDone: false })
        {
            yield return new GoToLanding(checkNewQuests: false);
            yield break;
        }

        yield return new PrepareSceneChange();
        home.Confirm();
        yield return home;
    }
}
