/*
 * Rewrites content files under a running server and checks when a signed-in player sees the
 * change. Each test works on its own temporary copy of the content. After a file is written,
 * publish lets the server read it and waits until the client knows of an update, which takes
 * effect with the next change of screens. Reopen gives a freshly started game to compare with.
 */
using System.Text.RegularExpressions;
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.navigation;

namespace vantrel.tests.start;

/// <summary>What the server changes while somebody plays.</summary>
public sealed class LiveContentTests : IDisposable
{
    private readonly string content = Directory.CreateTempSubdirectory("content-").FullName;
    private SignedInGame game;

    public LiveContentTests()
    {
        FolderCopy.Make(Repository.Content, content, "*.txt");
        game = new SignedInGame(server: new() { ContentFolder = content, Time = new StoppedClock() });
    }

    public void Dispose()
    {
        // The server in the game reads from the folder, so the game is closed before the folder is
        // deleted.
        game.Dispose();
        Directory.Delete(content, recursive: true);
    }

    [Fact]
    public void ChangedCard_IsNewOnTheNextScreen()
    {
        var file = Path.Combine(content, "cards", "sets", "first-light.txt");
        File.WriteAllText(file, File.ReadAllText(file).Replace("Tin Sentry", "Zinc Sentry", StringComparison.Ordinal));
        publish();
        // The update is known here but not yet applied, so the old name must still be the valid
        // one.
        Assert.Equal((true, false), (isKnown("Tin Sentry"), isKnown("Zinc Sentry")));

        changeScreens();
        Assert.Equal((false, true), (isKnown("Tin Sentry"), isKnown("Zinc Sentry")));

        static bool isKnown(string name) =>
            ArchetypeUtil.GetArchetypeCardsFromName(name)?.Exists(card => card.GetAttribute(VantrelAttributes.Name).Value?.DisplayText == name) == true;
    }

    /// <summary>Nobody has to close the game to read what something costs now, how much has to be done and what that brings.</summary>
    [Fact]
    public void ChangedFigures_AreOnTheNextScreen()
    {
        var before = readScreens();

        foreach (var file in (string[])["quests.txt", "achievements.txt", "tournaments/live.txt"])
        {
            var path = Path.Combine(content, file);
            // Puts a 1 behind the last number of the match, so that "entry gold 500" becomes
            // "entry gold 5001". The braces in ${0}1 keep the 1 from being read as part of the
            // group number.
            File.WriteAllText(path, Regex.Replace(File.ReadAllText(path), @"^(count .*|entry gold|.*reward gold) \d+", "${0}1", RegexOptions.Multiline));
        }

        publish();
        var changed = readScreens();
        // The field has to follow the reopened game, since the helpers and Dispose work on it.
        game = game.Reopen();
        Assert.Equal(readScreens(), changed);
        // Equality alone would also hold if nothing had changed, so each of the three screens must
        // differ from its first reading.
        Assert.All(before.Zip(changed), static screen => Assert.NotEqual(screen.First, screen.Second));
    }

    /// <summary>The device has kept it, and the server says that nothing has changed since the last sign-in.</summary>
    [Fact]
    public void TextThatIsTakenBackBeforeThePlayerReturns_IsGone()
    {
        const string key = "home.tab.collection";
        var file = Path.Combine(content, "texts", "en_US", "home.txt");
        var (before, shown) = (File.ReadAllText(file), L.LT(key));
        File.WriteAllText(file, before.Replace($"{key} = {shown}", $"{key} = Hoard", StringComparison.Ordinal));
        publish();
        changeScreens();
        Assert.Equal("Hoard", L.LT(key));

        File.WriteAllText(file, before);
        // Not publish, because the game is to be closed without waiting for news of the restored
        // text.
        game.Server.ReadContent();
        game = game.Reopen();
        Assert.Equal(shown, L.LT(key));
    }

    private void publish()
    {
        game.Server.ReadContent();
        game.WaitForThreads(static () => Finder.FindOrThrow<DynamicContentProvider>().HasPendingUpdates);
    }

    private string[][] readScreens()
    {
        return [read(VtrScenes.Landing, "Quests"), read(VtrScenes.TournamentSelect, "Content"), read(VtrScenes.Profile, "Achievements")];

        string[] read(VtrScenes screen, string part)
        {
            CommandUtil.Execute(VtrScenesUtil.GetGoToSceneCommand(screen, part));
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen), HeadlessGame.FrameTime);
            game.RunFrames(30);
            game.Settle();
            // Leaves out texts with a duration, such as "3 h" or "12 min", so that passing time
            // can't decide the comparison.
            return [.. game.Texts(part).Where(static text => !Regex.IsMatch(text, @"\d (h|min|s)\b"))];
        }
    }

    private void changeScreens()
    {
        var change = CommandUtil.Execute(new PrepareSceneChange());
        game.WaitForThreads(() => change.IsEnded);
    }
}
