/*
 * Loads the scene "test/Binding" into a headless game and compares the names on screen with who
 * has joined, left or been clicked. The constructor finds the list by its ProviderInstantiator and
 * the profile under the same root, and both are read through nameOf. xUnit makes a new instance
 * for each test, so no test sees another's players.
 */
using vrk.core.binding.lists;
using vrk.engine.drawing;

namespace vantrel.tests;

/// <summary>Plays the scene "test/Binding" as a person would.</summary>
public sealed class BindingSceneTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly Transform rows;
    private readonly Transform profile;

    public BindingSceneTests()
    {
        game.Engine.Scenes.Load("test/Binding");
        game.RunFrame();
        rows = GameObjectUtil.Find<ProviderInstantiator>()!.Transform;
        profile = rows.Root.FindOrThrow("Selected/body/Profile");
    }

    /// <summary>The names in the list, from the top.</summary>
    private List<string> shown => rows.GetMonoInterfacesInChildren<SubscriptionProvider>().ConvertAll(nameOf);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Players_ComeOneAfterTheOther()
    {
        // Counted after each frame that follows the constructor's own: one more name a frame up to
        // five, and the sixth count shows that it stops there.
        var counts = new List<int>();

        for (var i = 0; i < 6; i++)
        {
            game.RunFrame();
            counts.Add(shown.Count);
        }

        Assert.Equal([1, 2, 3, 4, 5, 5], counts);
    }

    [Fact]
    public void List_FollowsWhoComesAndGoes()
    {
        click("Join");
        Assert.Equal(["Bastian", "Ilka", "Corvin", "Ysolde", "Tobiah", "Maren"], shown);
        Assert.Equal("Ilka", nameOf(profile));

        game.Input.Click(rows.GetChild(3));
        Assert.Equal("Ysolde", nameOf(profile));

        // Whoever is selected leaves, and the selection passes to the one who moves up into index
        // 3.
        click("Leave");
        Assert.Equal(["Bastian", "Ilka", "Corvin", "Tobiah", "Maren"], shown);
        Assert.Equal("Tobiah", nameOf(profile));

        click("Join");
        Assert.Equal("Nerys", shown[0]);
        Assert.Equal(6, rows.ChildCount);
    }

    private static string nameOf(Component view) =>
        view.Transform.GetComponentByPathOrSilence<Text>("Label") is var label && label.Exists()
            ? label.Value
            : view.Transform.GetComponentByPathOrThrow<Text>("Name").Value;

    private void click(string button) => game.Input.Click(rows.Root.FindOrThrow($"Lobby/body/{button}"));
}
