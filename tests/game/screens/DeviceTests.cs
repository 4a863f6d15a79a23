/*
 * Plays the same tasks with a mouse, a finger, the keyboard and a gamepad, and then mixes devices
 * within one task. Player turns "use this" into whatever its device does, so that a test is
 * written once and run for each device; text is typed through game.Input whichever device it is.
 * The last two tests go below or around Player, to hold a button while other devices act and to
 * change devices in the middle of a question.
 */
using vantrel.collection;
using vantrel.collection.zoom;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.prompts.behaviours;
using vrk.core.archetypes;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>Whichever device players have, it is enough for the whole way from the sign-in on; and they may change it at any time.</summary>
public sealed class DeviceTests
{
    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void Player_SignsInAndLooksAtCards(string device)
    {
        using var game = new SignedInGame();
        var player = new Player(game, device);
        // Ending the session brings up a prompt, whose button leads to the landing screen. That is
        // how a game that starts signed in comes to walk the way from there.
        SessionProvider.Find().Terminate();
        game.WaitForThreads(() => game.All<PromptButtonRenderer>() is [_]);
        game.RunFrames(15);
        player.Use(game.All<PromptButtonRenderer>().Single().GetComponent<Button>()!);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, elapsed: 0.01);
        player.Use(game.Find<Button>("Collection"));
        game.WaitForThreads(() => game.All<CollectionViewProvider>() is [{ IsReady: true }]);

        player.Use(game.Find<InputField>());
        game.Input.Type("unit");
        game.RunFrames(10);
        var grid = game.Find<ScrollGrid>("Cards");
        // The index used afterwards is read from the grid and not taken to be 1, so the checks
        // hold for whichever cell the device has made current.
        player.Use(grid, cellOf(1));
        game.RunUntil(() => game.All<ZoomedCardShade>() is [_]);
        var enlarged = game.Find<ZoomedCardShade>();
        var first = grid.Current;
        Assert.Same(grid.GetComponent<ItemList>()!.Data[first], enlargedCard());

        // Devices that point need a button to press, and the others go one step to the right.
        // Either way the grid must move on by exactly one card.
        if (player.Points)
        {
            player.Use(game.Find<Button>("next"));
        }
        else
        {
            player.Go(Vector2.UnitX);
        }

        Assert.Equal(first + 1, grid.Current);
        Assert.Same(grid.GetComponent<ItemList>()!.Data[first + 1], enlargedCard());
        player.Use(enlarged);
        // The shade may be destroyed or only switched off, and both count as closed. The search
        // text must have outlived the visit.
        game.RunUntil(() => !enlarged.Exists() || !enlarged.ActiveAndEnabled);
        Assert.Equal("unit", game.Find<InputField>().Text);

        CardCell cellOf(int index) => game.All<CardCell>().First(cell => cell.ActiveAndEnabled && cell.Index == index);

        // The prompt's component is used only for its ArchetypeID. The card is then looked up
        // among all archetypes, since Assert.Same wants the very object that the list holds.
        ArchetypeComponent enlargedCard() =>
            Archetypes.Find().All[game.Find<ZoomedCardPromptBehaviour>().Prompt!.PromptData.GetOne<ArchetypeComponent>().ArchetypeID];
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void Player_ChangesAnOptionAndAnswersAQuestion(string device)
    {
        using var game = new HeadlessGame(Repository.Content);
        var player = new Player(game, device);
        game.Open("test/Options");
        player.Use(game.Find<Button>("open"));
        game.RunFrames(10);
        player.Use(game.Find<Toggle>("shake"));
        player.Use(game.Find<Button>("save"));
        Assert.False(Prefs.Instance.EnableScreenShake);

        game.Open("test/Toolkit");
        player.Use(game.Find<Toggle>("questionsTab"));
        player.Use(game.Find<Button>("askForName"));
        game.Input.Type("Heron");
        player.Use(game.Find<Button>("take"));
        game.RunUntil(() => game.Texts().Contains("It is called Heron."));
    }

    /// <summary>While a button is held, the player touches everything else that there is.</summary>
    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    public void HeldButton_IsClickedOnce_WhateverElseIsTouched(string device)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Input");
        var (button, clicks) = (game.Find<Button>("Ask"), 0);
        button.OnClick.AddListener(() => clicks++);
        var (devices, place, gamepad) = (game.Host.Devices, game.Input.PointOf(button), game.Input.PlugGamepad());
        devices.MoveMouse(place);
        hold(true);

        // Each round overlaps a key, a gamepad button and a small move of the mouse with the press
        // that is still held. The move is 3 to the side of the point where the button was found.
        foreach (var key in new[] { Key.Tab, Key.LeftArrow, Key.A })
        {
            devices.Press(key);
            game.RunFrame();
            devices.Release(key);
            devices.Press(gamepad, GamepadButton.Down);
            devices.MoveMouse(place + new Vector2(3, 0));
            game.RunFrame();
            devices.Release(gamepad, GamepadButton.Down);
            game.RunFrame();

            // A finger joins in only where the mouse holds the button; in the other run the finger
            // is what holds it.
            if (device == "mouse")
            {
                game.Input.Touch(5, 5);
            }
        }

        // Nothing may count as a click before the release, and the release must then give exactly
        // one, so neither a lost press nor a doubled one gets through.
        Assert.Equal(0, clicks);
        hold(false);
        game.RunFrames(5);
        Assert.Equal(1, clicks);

        // Sends the bare events of the device and runs a frame so that they are taken in. The
        // finger keeps the number 1 from beginning to end, which makes both events one touch,
        // while the mouse relies on having been moved to the place before.
        void hold(bool isDown)
        {
            if (device == "finger")
            {
                devices.Touch(1, isDown ? TouchPhase.Began : TouchPhase.Ended, place);
            }
            else if (isDown)
            {
                devices.Press(PointerButton.Left);
            }
            else
            {
                devices.Release(PointerButton.Left);
            }

            game.RunFrame();
        }
    }

    /// <summary>A question comes by a click, is answered by keys while the mouse is pushed, and the next one comes by a gamepad.</summary>
    [Fact]
    public void Answer_GoesOn_WhenTheDeviceChanges()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Toolkit");
        game.Input.Click(game.Find<Toggle>("questionsTab"));
        var ask = game.Find<Button>("askForName");
        game.Input.Click(ask);
        Assert.False(EventSystem.Current!.ShowsFocus);
        game.Input.Type("He");
        // The mouse moves in the middle of the word, and "He" and "ron" must still arrive in the
        // same field as "Heron".
        game.Input.MoveMouse(5, 5);
        game.Input.Type("ron");
        game.Input.Press(Key.Return);
        game.RunUntil(() => game.Texts().Contains("It is called Heron."));
        game.Settle();
        Assert.False(game.Find<QuestionsDemo>().IsPrompting);

        // The first press of the gamepad only brings the focus into view. It must not also press
        // the button that the focus is on, or the question would open again.
        game.Input.Press(GamepadButton.Down);
        Assert.True(EventSystem.Current.ShowsFocus);
        Assert.False(game.Find<QuestionsDemo>().IsPrompting);
        new Player(game, "gamepad").Use(ask);
        game.Input.Type("Tern");
        game.Input.Click(game.Find<Button>("take"));
        game.RunUntil(() => game.Texts().Contains("It is called Tern."));
    }
}
