/*
 * Checks how a game begins and ends and how it is tied to its thread: what it saves, what it keeps
 * from other games and who may change its scene. The tests make games without a window, some of
 * them on threads of their own, because the thread that makes a game is its main thread.
 * SavesAtTheEnd serves twice, as a hook that writes a preference at the very end and as a
 * component for other threads to try to change.
 */
using vrk.engine.host;
using vrk.testing;

namespace vrk.engine.tests;

public sealed class EngineTests
{
    [Fact]
    public void EndingTheGame_RunsTheLastHooks_AndKeepsThePreferences()
    {
        var folder = Directory.CreateTempSubdirectory("engine-");

        try
        {
            // The block ends the first game before the second is made; only then has the hook run
            // and its value been written to the folder that both use.
            using (var first = new Engine(new HeadlessHost(folder.FullName, folder.FullName)))
            {
                first.Scenes.Persist(new SceneObject("saver"));
                first.Scenes.AllRoots()[0].AddComponent<SavesAtTheEnd>();
            }

            using var second = new Engine(new HeadlessHost(folder.FullName, folder.FullName));
            Assert.Equal(7, second.Preferences.GetInt("saved"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>What one thread's game holds is not seen by another's, nor by the next game on the same thread.</summary>
    [Fact]
    public void GamesOnSeveralThreads_ShareNothing()
    {
        var value = new PerGame<List<int>>(() => []);
        using var game = new HeadlessGame();
        value.Value.Add(1);
        // A count that is never set stays -1, so a thread that failed early is not mistaken for
        // one that found an empty list.
        var seen = -1;
        var other = new Thread(() =>
        {
            using (ExecutionContext.SuppressFlow())
            {
                using var own = new HeadlessGame();
                seen = value.Value.Count;
            }
        });
        other.Start();
        other.Join();

        Assert.Equal((0, 1), (seen, value.Value.Count));
    }

    /// <summary>Otherwise one test that fails in its constructor would have others fail.</summary>
    [Fact]
    public void AGameThatNobodyHasEnded_EndsWithTheNextOnItsThread()
    {
        // The new game ends this one, and the using disposes of it once more at the end, which
        // must do no harm.
        using var left = new HeadlessGame();
        using var game = new HeadlessGame();
        game.RunFrame();
        Assert.Throws<InvalidOperationException>(() => left.RunFrame());
    }

    /// <summary>A worker that the game started knows its game, but must leave the scene alone.</summary>
    [Theory]
    [InlineData("active")]
    [InlineData("enabled")]
    [InlineData("made")]
    public async Task OtherThreads_CannotChangeTheScene(string change)
    {
        Exception? refused = null;

        // The worker of the outer task makes the game and so is its main thread. The inner task
        // inherits the game but runs on another thread.
        await Task.Run(async () =>
        {
            using var game = new HeadlessGame();
            var component = game.Add<SavesAtTheEnd>();
            var work = Task.Run(() => refused = Record.Exception(() =>
            {
                switch (change)
                {
                    case "active":
                        component.SetActive(false);
                        break;
                    case "enabled":
                        component.Enabled = false;
                        break;
                    default:
                        new SceneObject("new");
                        break;
                }
            }));
            // Waiting holds this thread. An await could go on upon another one, which would not be
            // the game's main thread.
            Patience.WaitFor(() => work.IsCompleted);
            Assert.True(component.ActiveAndEnabled && component.Object.ActiveSelf && component.Enabled);
            // The refused object must not have been left in the scene half made.
            Assert.Single(game.Engine.Scenes.AllRoots());
            await Task.CompletedTask;
        });

        Assert.Contains("main thread only", Assert.IsType<InvalidOperationException>(refused).Message);
    }

    private sealed class SavesAtTheEnd : Component
    {
        /// <summary>
        /// Needs a current engine whose preferences can still be written while its objects are
        /// destroyed.
        /// </summary>
        protected override void OnDestroyed() => Engine.Current.Preferences.SetInt("saved", 7);
    }
}
