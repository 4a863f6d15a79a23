/*
 * Opens the scene "gallery" for each test and works its switch, slider, number picker, list,
 * field, dialog and tabs with one device at a time through Player. A second test opens several
 * scenes and checks that nothing is drawn while nothing happens. The steps of the first test build
 * on each other within one scene, so their order matters.
 */
using vantrel.cards.render;
using vrk.core.input.contexts;
using vrk.core.ui;
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>The scene that shows all shared templates.</summary>
public sealed class GalleryTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public GalleryTests()
    {
        game.Open("gallery");
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void EverythingCanBeUsed_WithOneDeviceAlone(string device)
    {
        var player = new Player(game, device);
        var music = game.Find<Slider>("slider");
        var colours = game.Find<DropDown>("dropDown");
        var ask = game.Find<Button>("ask");
        var dialog = game.Find<CreateInputContext>("dialog");

        player.Use(game.Find<Toggle>("switch"));
        Assert.False(game.Find<Toggle>("switch").IsOn);

        player.Lower(music);
        // A range and not a number, because the same check has to hold for a drag and for steps by
        // key.
        Assert.InRange(music.Value, 0.05f, 0.55f);

        // At the end of its way a button is off, and the player gets away from it all the same.
        var packs = game.Find<NumberPicker>("packs");
        player.Use(game.Find<Button>("more"));
        player.Use(game.Find<Button>("more"));
        Assert.Equal(4, packs.Value);
        player.Use(game.Find<Button>("less"));
        Assert.Equal(3, packs.Value);

        player.Use(colours);
        // Items are told apart by their index, and inactive ones are passed over. Choosing one
        // must both set the value and close the list.
        player.Use(game.All<DropDownItem>().First(item => item.Index == 2 && item.ActiveAndEnabled));
        Assert.Equal((2, false), (colours.Value, colours.IsOpen));

        player.Use(game.Find<InputField>("field"));
        game.Input.Type("dragon");
        Assert.Equal("dragon", game.Find<InputField>("field").Text);

        player.Use(ask);
        Assert.True(dialog.ActiveAndEnabled);
        player.Use(game.Find<Button>("stay"));
        Assert.False(dialog.ActiveAndEnabled);

        player.Use(game.Find<Toggle>("cardsTab"));
        Assert.False(ask.ActiveAndEnabled);
        Assert.Contains(game.All<CardImage>(), card => card.ActiveAndEnabled);
    }

    /// <summary>A screen on which nothing happens costs nothing.</summary>
    [Theory]
    [InlineData("gallery")]
    [InlineData("test/Landing")]
    [InlineData("test/Binding")]
    public void UnchangedScreen_IsNotDrawnAgain(string scene)
    {
        game.Open(scene);
        // Read only after Open, so drawing that belongs to the opening doesn't count. From here on
        // a single redraw within 30 frames changes the number and fails the test.
        var version = game.Engine.Drawing.Version;

        game.RunFrames(30);

        Assert.Equal(version, game.Engine.Drawing.Version);
    }
}
