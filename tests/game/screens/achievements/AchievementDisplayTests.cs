/*
 * Checks what players see of achievements, in the profile's list and in the notices that pop up. A
 * test starts a SignedInGame on a scene, brings about the state it needs, runs frames and compares
 * the texts on the screen. Where the server would have something to tell, the message is handed
 * straight to the session with DispatchOfflineMessage. The notice tests look up their achievement
 * by its name among the statuses that the game holds already, while the list test makes up two of
 * its own with done.
 */
using vantrel.cards.archetypes;
using vantrel.navigation;
using vantrel.profile;
using vrk.core.achievements;
using vrk.core.achievements.messages;
using vrk.core.attributes;
using vrk.core.ids;
using vrk.engine.drawing;

namespace vantrel.tests.achievements;

public sealed class AchievementDisplayTests
{
    /// <summary>Each of two is the step before the other, so that neither is the first.</summary>
    [Fact]
    public void StepsThatGoRoundInCircles_AreListedAllTheSame()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Profile));
        var (one, other) = (new AchievementID(Guid.NewGuid()), new AchievementID(Guid.NewGuid()));
        // Lamps names Mills as its parent and Mills names Lamps, so neither lacks a parent. A list
        // that were built only from entries without one would leave out both.
        SessionProvider.Find()
            .DispatchOfflineMessage(new ListAchievements { Achievements = [done(one, "Lamps", other), done(other, "Mills", one)] }, sanitize: false);

        ProfilePage.Find().Open = "Achievements";
        game.Settle();
        Assert.Superset(new HashSet<string> { "Lamps", "Mills" }, game.Texts().ToHashSet());
    }

    /// <summary>Or it would be no reason to play.</summary>
    [Fact]
    public void AchievementThatIsStillAhead_SaysWhatItBrings()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Profile));
        ProfilePage.Find().Open = "Achievements";
        game.Settle();
        // A text counts only right below an object named "Progress", so the same words elsewhere
        // on the page can't make the test pass.
        Assert.Contains(game.All<Text>(), static text => text.ActiveAndEnabled && text.Transform.Parent!.Name == "Progress" && text.Value == "100 gold");
    }

    /// <summary>Nothing else shows what it brings.</summary>
    [Fact]
    public void SecretAchievement_IsToldWithItsPrize_AndTheNoticeGoes()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        var secret = AchievementStatuses.Find().All.Values.First(static one => one.Achievement.Name?.DisplayText == "Not a scratch").Achievement;
        ReadOnlyAttributes worth = new([VantrelAttributes.AchievementPoints.Factory(10)]);
        // Only the ID and the points are in the message. The title and the "250 gold" have to come
        // from what the game knows of that ID.
        SessionProvider.Find().DispatchOfflineMessage(
            new AchievementCompleted { Achievement = new() { AchievementID = secret.AchievementID, Attributes = worth } }, sanitize: false);
        game.RunFrames(30);
        Assert.Superset(new HashSet<string> { "Not a scratch", "250 gold" }, game.Texts("Notices").ToHashSet());
        // The set above swallows duplicates, so this makes sure that the title is told once.
        Assert.Single(game.Texts("Notices"), "Not a scratch");
        // With the 30 frames before, the notice has had 390 frames to come and go.
        game.RunFrames(6 * 60);
        Assert.Empty(game.Texts("Notices"));
    }

    [Fact]
    public void SeveralAchievements_AreToldOneAfterTheOther()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        ReadOnlyAttributes worth = new([VantrelAttributes.AchievementPoints.Factory(10)]);

        // Both messages are handed over before another frame runs, so the two notices compete from
        // the start.
        foreach (var name in (ReadOnlySpan<string>)["Not a scratch", "By a hair"])
        {
            var secret = AchievementStatuses.Find().All.Values.First(one => one.Achievement.Name?.DisplayText == name).Achievement;
            SessionProvider.Find().DispatchOfflineMessage(
                new AchievementCompleted { Achievement = new() { AchievementID = secret.AchievementID, Attributes = worth } }, sanitize: false);
        }

        game.RunFrames(5);
        Assert.Single(game.Texts("Notices"), static text => text is "Not a scratch" or "By a hair");
        // After 5 frames just one title may be there, after 30 both. The second therefore joins
        // the first and doesn't wait until it has gone.
        game.RunFrames(25);
        Assert.Superset(new HashSet<string> { "Not a scratch", "By a hair" }, game.Texts("Notices").ToHashSet());
    }

    private static AchievementProgress done(AchievementID id, string name, AchievementID before) => new()
    {
        Achievement = new SerializableAchievement
        {
            AchievementID = id,
            Name = new LocalizableText(name),
            Attributes = new ReadOnlyAttributes([VantrelAttributes.AchievementPoints.Factory(10), VantrelAttributes.ParentAchievement.Factory(before)]),
        },
        Activations = 1,
        ActivationsNeeded = 1,
    };
}
