/*
 * Opens the screen on which puzzles are chosen and checks which collections can be played and
 * where the keys lead. The first test starts a server on a changed copy of the content, in which
 * one collection depends on another. The second goes from collection to puzzle to play button by
 * keys alone, steps back once, and then starts the puzzle.
 */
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
            // Adds the condition below the collection's name, in the copy only. If the name is not
            // found in this form, Replace changes nothing and the case with "After Small Sparks"
            // waits in vain.
            File.WriteAllText(file, File.ReadAllText(file).Replace("Broken Glass\n", "Broken Glass\nafter Small Sparks\n", StringComparison.Ordinal));
            using var game = new SignedInGame(situation, nameof(VtrScenes.Puzzles), server: new() { ContentFolder = content });
            game.WaitForThreads(() => game.Texts().Contains(note));
            var glass = game.All<PuzzleCategoryButton>().Single(static category => category.Data!.GetOne<NameLookup>().Name == "Broken Glass");
            Assert.Equal(isOpen, glass.GetComponent<Button>()!.Interactable);

            // Called directly and not by a click, so that a closed collection is selected too and
            // its play button can be checked.
            glass.SelectCategory();
            game.Settle();
            Assert.Equal(isOpen, game.Find<PuzzlePlayButton>().GetComponent<Button>()!.Interactable);
        }
        finally
        {
            // The game is declared inside the try block, so it has been disposed of before its
            // content folder goes.
            Directory.Delete(content, recursive: true);
        }
    }

    /// <summary>They come back to the collection that they leave, and to the puzzle itself if the server has no match for them.</summary>
    [Fact]
    public void WhoeverUsesKeys_GoesOnFromTheirPuzzleAtOnce()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Puzzles));
        game.WaitForThreads(() => game.Texts().Contains("Broken Glass"));
        game.Settle();
        var glass = game.All<PuzzleCategoryButton>().Single(static category => category.Data!.GetOne<NameLookup>().Name == "Broken Glass");
        press(glass);
        press(game.All<PuzzleButton>()[2]);
        Assert.True(game.Find<Button>("solve").IsSelected);

        game.Input.Press(Key.Escape);
        game.Settle();
        // One step back leads to the collection itself, from which the same puzzle is then chosen
        // again.
        Assert.True(glass.GetComponent<Button>()!.IsSelected);

        press(glass);
        press(game.All<PuzzleButton>()[2]);
        PuzzlesContext.Find()!.SolvedLastPuzzle = true;
        var chosen = game.Find<PuzzlePlayButton>().Model!.SelectedPuzzle;
        game.Input.Press(Key.Return);
        // A new model has to arrive at the same puzzle, so the choice can't live only in the model
        // of the screen.
        Assert.Equal((true, chosen), (CommandRegistry.IsRunning<PlayPuzzleGame>(), new PuzzleSelectModel().SelectedPuzzle));

        void press(Component choice)
        {
            game.Input.GoTo(choice.GetComponent<Button>()!);
            game.Input.Press(Key.Return);
            game.Settle();
        }
    }
}
