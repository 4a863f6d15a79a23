/*
 * Runs as a single task when its scene starts: it sets up sound and input, hands the providers
 * their game-specific sources and factories, and then loads the login scene unless told to stay.
 * One session is looked up and shared by several of those sources and by the connected services. A
 * film may play alongside this work, and the scene change waits for both. Whether it plays depends
 * on preferences and on start-up data that outlives a restart of the game.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.decks.model;
using vantrel.decks.tracker;
using vantrel.login;
using vantrel.login.data;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.notifications;
using vantrel.preferences;
using vantrel.profile;
using vantrel.quests;
using vantrel.sound;
using vantrel.streaming;
using vrk.core.account;
using vrk.core.achievements;
using vrk.core.archetypes;
using vrk.core.bundles.cache;
using vrk.core.decks;
using vrk.core.decks.tracker;
using vrk.core.loader;
using vrk.core.matchmaking;
using vrk.core.notifications;
using vrk.core.sound;
using vrk.core.streaming;
using vrk.core.zarnServer;
using vrk.engine.drawing;
using vrk.engine.sound;
using vrk.engine.ui;

namespace vantrel.start;

/// <summary>
/// Connects all services, at the start and after each restart of the game, and goes on to the screen on which the
/// player signs in.
/// </summary>
public sealed class GameInit : Component
{
    /// <summary>How much time lies between two openings with a film.</summary>
    private const double SHOW_OPENING_FREQUENCY_HOURS = 24;

    private const float fadeOfFilm = 0.1f;

    /// <summary>Stays in the scene once all is connected.</summary>
    [Authored]
    public bool SuppressSceneChange;

    [Authored]
    private VideoPlayer? splashMovie;

    protected override void OnStarted() => StartTask(start());

    /// <summary>Whether players see the film. Neither those who are new, nor who comes back to a match, nor twice in a run of the program.</summary>
    private static bool wantsFilm()
    {
        var prefs = Prefs.Instance;
        var now = new ZarnTime(Engine.Current.Host.Now.ToUnixTimeMilliseconds());
        // With no time recorded the earliest possible one is used, so enough time has passed.
        // After 23 hours, or exactly 24, it has not.
        var isTime = (now - (prefs.LastViewedSplashVideo.Get().Get() ?? ZarnTime.MinValue)).TotalHours > SHOW_OPENING_FREQUENCY_HOURS;
        var isWanted = !prefs.FirstEverLogin && !prefs.SkipOpening.Get().Get() && !prefs.WasLastInGame
            && Finder.TryFind(out AppPersistenceObject? lasting) && lasting.AppPersistentData.TryGetOne(out StartUpData? start) && start.ShowMovie;
        // Cleared only after it was read above, so the first run goes without the film and a later
        // one may show it.
        prefs.FirstEverLogin.Set(false);

        // The time is noted even if the film is not wanted: a player who comes back to a match
        // then waits another 24 hours for it.
        if (isTime)
        {
            prefs.LastViewedSplashVideo.Set(now);
        }

        return isTime && isWanted;
    }

    private IEnumerator start()
    {
        // Must come before the film, which takes its sound category from the controller.
        yield return new CreateAudioControllerCommand();
        AudioUtil.SetSource(new BundledAudioUtilSource());

        // BootLoader destroys the event system after asking for the next scene, so it is made anew
        // here; an existing one is kept.
        if (!EventSystem.Current.Exists())
        {
            Loader.LoadAndInstantiate<SceneObject>("InputEventSystem/StandardEventSystem");
        }

        // Without a video player wantsFilm is not called, and the preferences it writes stay as
        // they are.
        var film = splashMovie.Exists() && wantsFilm()
            ? new PlayMovieCommand(
                splashMovie, SoundController.Current is var sounds && sounds.Exists() ? sounds.GetCategory("Cinematics") : null, isSkippable: true, fadeOfFilm)
            : null;

        if (film is not null)
        {
            // All that follows goes on meanwhile.
            Finder.FindOrThrow<AppPersistenceObject>().AppPersistentData.GetOne<StartUpData>().ShowMovie = false;
            CommandUtil.Execute(film);
            yield return null;
        }

        var session = SessionProvider.Find();
        var archetypes = Finder.FindOrThrow<ArchetypeStore>();
        // The store is opened before a source is made from it.
        yield return archetypes.Open();
        Finder.FindOrThrow<Archetypes>().SetSource(archetypes.MakeSource(session));
        Finder.FindOrThrow<AccountProvider>().SetFactory(new VantrelAccount());

        Notifications.Find().SetSource(new ZarnNotificationsSource(session, VantrelNotificationHandler.AutoAcknowledge));
        Finder.FindOrThrow<Decks>().SetFactory(new VantrelDecks());
        var deckTracker = Finder.FindOrThrow<DeckTrackerProvider>();
        deckTracker.DeckTrackerSource = new VantrelDeckTrackerSource();
        var streaming = Finder.FindOrThrow<TwitchProvider>();
        streaming.SetConfig(new VantrelTwitchProviderConfig());
        streaming.SetDeckTrackerProvider(deckTracker);
        MatchmakingProvider.Find().SetSource(new VantrelMatchmaking(session));
        Achievements.Find().SetSource(new ZarnAchievementsSource(AchievementStatuses.Find(), session, new VantrelAchievements()));

        foreach (var service in Finder.FindAll<IConnectedService>())
        {
            service.Connect(session);
        }

        // Passes at once if there is no film or it has already ended.
        while (film is { Completed: false })
        {
            yield return null;
        }

        if (!SuppressSceneChange)
        {
            Engine.Current.Scenes.Load(nameof(VtrScenes.Login));
        }
    }
}
