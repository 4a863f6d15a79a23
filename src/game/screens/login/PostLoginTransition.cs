using System.Collections;
using vantrel.cards.archetypes;
using vantrel.decks.formats;
using vantrel.demoMode;
using vantrel.match.emotes;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.settings.prefs;

namespace vantrel.login;

/// <summary>Takes a player who has signed in to where they go on: into the match that they were in, or to the home screen.</summary>
/// <param name="home">The home screen, if it is built already and only waits to be shown.</param>
public sealed class PostLoginTransition(SceneLoad? home = null) : Command
{
    protected override IEnumerator execute()
    {
        var account = AccountProvider.Find();

        if (account.Initialized)
        {
            yield return new FixupLegacyEmotes(account.Account);
        }

        var cards = Archetypes.Find();

        // The session has ended on the way here. Who tells the player so also leads back.
        if (!cards.Initialized)
        {
            home?.Cancel();
            yield break;
        }

        ArchetypeUtil.SetupDeckFormatArchetypes(cards.All.Values, Finder.FindOrThrow<DeckValidationProvider>().Validators);

        if (Finder.TryFind(out ReconnectStatus? match) && match.ReconnectIfNeeded())
        {
            home?.Cancel();
            yield break;
        }

        resetTotemTransformPrefsIfNeeded();
        yield return arrive();

        if (!DemoMode.Activated && Finder.TryFind(out PostLandingTransitionBehaviour? news))
        {
            yield return news.OnTransitionFinished();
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

    private IEnumerator arrive()
    {
        // A download has taken its place meanwhile.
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
