using System.Collections;
using vantrel.campaigns;
using vantrel.demoMode;
using vantrel.landing;
using vantrel.looks.choices;
using vantrel.match.emotes;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.startup;
using vantrel.tournaments.live;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.settings.prefs;
using vrk.core.zarnServer;

namespace vantrel.login;

/// <summary>
/// Takes a player who has signed in to where they go on: into the match that they were in, or to the home screen. What they are shown
/// on the way has a line in <see cref="way"/>; what is new they hear at home.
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

            Homecoming.Find().Greet();

            if (Finder.TryFind(out ReconnectStatus? match) && match.ReconnectIfNeeded())
            {
                // The match leads on. One that was over before they came shows them no prizes.
                Homecoming.Find().ShowUnseen();
            }
            else
            {
                resetTotemTransformPrefsIfNeeded();
                yield return Follow(way());
            }

            CommandUtil.Execute(new PresentPendingSynchronousMatchNotificationsToPlayer());
            CommandUtil.Execute(new PresentPendingSynchronousDraftNotificationsToPlayer());
        }
        finally
        {
            // Nobody else waits for it, if it still does.
            home?.Cancel();
        }
    }

    /// <summary>An interrupted step has led the player elsewhere, and ends all this.</summary>
    internal static IEnumerator Follow(IEnumerable<IEnumerator> steps)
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

    private static IEnumerator prepare()
    {
        if (AccountProvider.Find() is { Initialized: true } player)
        {
            yield return new FixupLegacyEmotes(player.Account);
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
    /// One after the other. A step that has nothing to show ends at once; while none shows a screen of its own, the home screen waits ready.
    /// </summary>
    private IEnumerable<IEnumerator> way()
    {
        if (DemoMode.Activated)
        {
            // Visitors have a home screen of their own.
            home?.Cancel();
            yield return new GoToLanding();
            yield break;
        }

        foreach (var unseen in Homecoming.OnOtherScreens())
        {
            yield return unseen;
        }

        // Whoever has the game begin on another screen is there for that one.
        if (home is not { Name: not nameof(VtrScenes.Landing) })
        {
            yield return new IntroducePlayer();
        }

        yield return new PresentPendingAvatarChoice();
        yield return new PresentPendingTotemChoice();
        yield return arrive();
    }

    private IEnumerator arrive()
    {
        // A download, or what the player was shown, has taken its place meanwhile.
        if (home is not { IsDone: false })
        {
            yield return new GoToLanding();
            yield break;
        }

        yield return new PrepareSceneChange();
        home.Confirm();
        yield return home;
    }
}
