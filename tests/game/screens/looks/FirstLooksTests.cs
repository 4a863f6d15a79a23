/*
 * Checks the choices a new player is given between login and landing scene when the server asks
 * for looks: first a portrait, then a totem. One test makes both choices and sees that they are
 * not asked for again; the other leaves from either screen and sees that the steps after the login
 * don't pull the player back.
 */
using vantrel.login;
using vantrel.looks.choices;
using vantrel.navigation;
using vantrel.profile;
using vrk.core.account;
using vrk.engine.ui;

namespace vantrel.tests.looks;

public sealed class FirstLooksTests
{
    [Fact]
    public void NewPlayer_ChoosesPortraitAndTotem_OnTheWayHome()
    {
        using var game = new SignedInGame("new-player", nameof(VtrScenes.AvatarChoice), server: new() { AsksForLooks = true });
        arrive(VtrScenes.AvatarChoice);
        game.Input.Click(game.All<Button>("Content")[2]);
        game.Input.Click(game.Find<Button>("take"));
        arrive(VtrScenes.TotemSelect);
        // The portrait has to be on the account before the totem is chosen, not only at the end of
        // the way.
        Assert.True(AccountProvider.Find().Account.HasAvatarSet());
        game.Input.Click(game.All<Button>("Content")[1]);
        game.Input.Click(game.Find<Button>("take"));
        arrive(VtrScenes.Landing);
        Assert.NotNull(AccountProvider.Find().Account.GetAttribute(vantrel.cards.archetypes.VantrelAttributes.PlayerDoodad).Value);

        // From now on nothing holds them up.
        CommandUtil.Execute(new PresentPendingTotemChoice());
        // Both commands find their choice already made, so five frames later the scene is still
        // the landing one.
        CommandUtil.Execute(new PresentPendingAvatarChoice());
        game.RunFrames(5);
        Assert.Equal(VtrScenes.Landing, VtrScenesUtil.GetCurrentVtrScene());

        void arrive(VtrScenes scene)
        {
            game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, what: $"{scene}");
            // A scene can be current while it is still moving in. The frames let that pass before
            // the test clicks.
            game.RunFrames(31);
        }
    }

    /// <summary>A friend who wants to play can lead them on.</summary>
    [Theory]
    [InlineData(VtrScenes.AvatarChoice)]
    [InlineData(VtrScenes.TotemSelect)]
    public void WhoeverIsLedElsewhere_IsNotTakenFromThere(VtrScenes screen)
    {
        using var game = new SignedInGame("new-player", nameof(VtrScenes.AvatarChoice), server: new() { AsksForLooks = true });

        if (screen == VtrScenes.TotemSelect)
        {
            // Nothing is picked here, so what the screen offers at the start can be taken as it
            // is.
            game.Input.Click(game.Find<Button>("take"));
            game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == screen, HeadlessGame.FrameTime);
        }

        // The way to this screen must be finished before another transition is asked for.
        game.WaitForThreads(static () => !Finder.FindOrThrow<TransitionMutex>().Transitioning, HeadlessGame.FrameTime);
        CommandUtil.Execute(new SceneTransition(VtrScenes.GameDeckSelect));
        // Only when PostLoginTransition has ended can it no longer move the player, so the scene
        // is checked after that.
        game.WaitForThreads(static () => !CommandRegistry.IsRunning<PostLoginTransition>(), HeadlessGame.FrameTime);
        Assert.Equal(VtrScenes.GameDeckSelect, VtrScenesUtil.GetCurrentVtrScene());
    }
}
