using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.navigation;

namespace vantrel.tests.start;

/// <summary>What the server changes while somebody plays.</summary>
public sealed class LiveContentTests : IDisposable
{
    private readonly string content = Directory.CreateTempSubdirectory("content-").FullName;
    private readonly SignedInGame game;

    public LiveContentTests()
    {
        FolderCopy.Make(Repository.Content, content, "*.txt");
        game = new SignedInGame(server: new() { ContentFolder = content });
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(content, recursive: true);
    }

    [Fact]
    public void ChangedCard_IsNewOnTheNextScreen()
    {
        var file = Path.Combine(content, "cards", "sets", "first-light.txt");
        File.WriteAllText(file, File.ReadAllText(file).Replace("Tin Sentry", "Zinc Sentry", StringComparison.Ordinal));
        game.Server.ReadContent();
        game.WaitForThreads(static () => Finder.FindOrThrow<DynamicContentProvider>().HasPendingUpdates);
        Assert.Equal((true, false), (isKnown("Tin Sentry"), isKnown("Zinc Sentry")));

        var change = CommandUtil.Execute(new PrepareSceneChange());
        game.WaitForThreads(() => change.IsEnded);
        Assert.Equal((false, true), (isKnown("Tin Sentry"), isKnown("Zinc Sentry")));

        static bool isKnown(string name) =>
            ArchetypeUtil.GetArchetypeCardsFromName(name)?.Exists(card => card.GetAttribute(VantrelAttributes.Name).Value?.DisplayText == name) == true;
    }
}
