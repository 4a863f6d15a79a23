using vantrel.cards;
using vrk.engine.ui;
using vrk.testing;

namespace vantrel.tests;

/// <summary>The scene that shows all shared templates.</summary>
public sealed class GalleryTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public GalleryTests()
    {
        game.Engine.Scenes.Load("gallery");
        game.Settle();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("mouse")]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void EverythingCanBeUsed_WithOneDeviceAlone(string device)
    {
        var player = new Player(game, device);
        var music = find<Slider>("slider");
        var colours = find<DropDown>("dropDown");
        var ask = find<Button>("ask");
        var dialog = find<Modal>("dialog");

        player.Use(find<Toggle>("switch"));
        Assert.False(find<Toggle>("switch").IsOn);

        player.Lower(music);
        Assert.InRange(music.Value, 0.05f, 0.55f);

        player.Use(colours);
        player.Use(all<DropDownItem>().First(item => item.Index == 2 && item.ActiveAndEnabled));
        Assert.Equal((2, false), (colours.Value, colours.IsOpen));

        player.Use(find<InputField>("field"));
        game.Input.Type("dragon");
        Assert.Equal("dragon", find<InputField>("field").Text);
        player.Leave();

        player.Use(ask);
        Assert.True(dialog.ActiveAndEnabled);
        player.Use(find<Button>("stay"));
        Assert.False(dialog.ActiveAndEnabled);

        player.Use(find<Toggle>("cardsTab"));
        Assert.False(ask.ActiveAndEnabled);
        Assert.Contains(all<CardFace>(), card => card.ActiveAndEnabled);
    }

    /// <summary>A screen on which nothing happens costs nothing.</summary>
    [Theory]
    [InlineData("gallery")]
    [InlineData("test/Landing")]
    [InlineData("test/Binding")]
    public void UnchangedScreen_IsNotDrawnAgain(string scene)
    {
        game.Engine.Scenes.Load(scene);
        game.Settle();
        var version = game.Engine.Drawing.Version;

        game.RunFrames(30);

        Assert.Equal(version, game.Engine.Drawing.Version);
    }

    private T find<T>(string name)
        where T : Component => all<T>().First(component => component.Name == name);

    private List<T> all<T>()
        where T : Component
    {
        var found = new List<T>();

        foreach (var root in game.Engine.Scenes.AllRoots())
        {
            root.GetComponentsInChildren(found, includeInactive: true);
        }

        return found;
    }
}
