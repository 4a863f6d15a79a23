using System.Collections;
using vantrel.cards.archetypes;
using vantrel.decks.model;
using vantrel.decks.tracker;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.notifications;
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
using vrk.core.sqlite.archetypes;
using vrk.core.streaming;
using vrk.engine.ui;

namespace vantrel.start;

/// <summary>
/// Connects all services, at the start and after each restart of the game, and goes on to the screen on which the
/// player signs in. It stays with the services, since their database is its own.
/// </summary>
public sealed class GameInit : Component
{
    /// <summary>Stays in the scene once all is connected.</summary>
    [Authored]
    public bool SuppressSceneChange;

    private ArchetypeDB? archetypes;

    protected override void OnStarted() => StartTask(start());

    protected override void OnDestroyed() => archetypes?.Dispose();

    private IEnumerator start()
    {
        yield return new CreateAudioControllerCommand();
        AudioUtil.SetSource(new BundledAudioUtilSource());

        if (!EventSystem.Current.Exists())
        {
            Loader.LoadAndInstantiate<SceneObject>("InputEventSystem/StandardEventSystem");
        }

        var session = SessionProvider.Find();
        var factory = new VantrelArchetypes();
        archetypes = new ArchetypeDB(new VantrelArchetypesTable(), factory);
        yield return new InitializeArchetypeSQL(archetypes);
        Finder.FindOrThrow<Archetypes>().SetSource(new ZarnSqlCacheArchetypesSource(session, factory, archetypes));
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

        if (!SuppressSceneChange)
        {
            Engine.Current.Scenes.Load(nameof(VtrScenes.Login));
        }
    }
}
