using vrk.core.ids;
using vrk.core.serverData;

namespace vrk.core.achievements;

/// <summary>All goals of the game: achievements, and every daily quest that there can be.</summary>
[LoadedAtSignIn]
public sealed class Achievements : Component, IAsyncData, IVersionedModel
{
    private IAchievementSource? source;

    public IReadOnlyDictionary<AchievementID, AchievementComponent> All => Source.All;

    public bool Initialized => source is { Initialized: true };

    public ulong Version => source?.Version ?? 0;

    private IAchievementSource Source => source ?? throw new InvalidOperationException("Source not set");

    public static Achievements Find() => Finder.FindOrThrow<Achievements>();

    /// <summary>Called before the player signs in. A later one takes the place of the first.</summary>
    public void SetSource(IAchievementSource newSource) => source = newSource;

    public void Request() => Source.Request();

    /// <summary>Makes a goal that doesn't belong to the list.</summary>
    public AchievementComponent Create(SerializableAchievement achievement) => ((IAchievementFactory)Source).Create(achievement);
}
