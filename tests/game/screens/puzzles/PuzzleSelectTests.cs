using vantrel.navigation;
using vantrel.puzzles;
using vrk.engine.ui;

namespace vantrel.tests.puzzles;

public sealed class PuzzleSelectTests
{
    /// <summary>A collection that has to wait says for what, and nothing of it can be played.</summary>
    [Theory]
    [InlineData("returning-player", false, "After Small Sparks")]
    [InlineData("one-puzzle-left", true, "4 of 4 solved")]
    public void Collection_OpensOnceTheOneBeforeItIsSolved(string situation, bool isOpen, string note)
    {
        var content = Directory.CreateTempSubdirectory("content-").FullName;

        try
        {
            FolderCopy.Make(Repository.Content, content, "*.txt");
            var file = Path.Combine(content, "story", "campaigns.txt");
            File.WriteAllText(file, File.ReadAllText(file).Replace("Broken Glass\n", "Broken Glass\nafter Small Sparks\n", StringComparison.Ordinal));
            using var game = new SignedInGame(situation, nameof(VtrScenes.Puzzles), server: new() { ContentFolder = content });
            game.WaitForThreads(() => game.Texts().Contains(note));
            var glass = game.All<PuzzleCategoryButton>().Single(static category => category.Data!.GetOne<NameLookup>().Name == "Broken Glass");
            Assert.Equal(isOpen, glass.GetComponent<Button>()!.Interactable);

            glass.SelectCategory();
            game.Settle();
            Assert.Equal(isOpen, game.Find<PuzzlePlayButton>().GetComponent<Button>()!.Interactable);
        }
        finally
        {
            Directory.Delete(content, recursive: true);
        }
    }
}
