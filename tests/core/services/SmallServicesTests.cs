/*
 * Covers several small services: the queue of alerts, account settings, the event dispatcher
 * across scene loads, and the watchdog for low memory. Each test adds just the services it needs
 * to a headless game and observes them through versions, counted events or the log. Where a scene
 * is loaded or restarted, an empty scene source stands behind it, so only persisted objects
 * remain.
 */
using vrk.core.diagnostics;
using vrk.core.settings;
using vrk.core.ui.prompts;
using vrk.testing;

namespace vrk.core.tests.services;

public sealed class SmallServicesTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Alerts_WaitInOrder()
    {
        var queue = game.Add<AlertQueue>();
        var (first, second) = (new Alert(
            new LocalizedString("a"), new LocalizedString("ok")), new Alert(new LocalizedString("b {0}", 2), new LocalizedString("ok")));
        var version = queue.Version;
        queue.Enqueue(first);
        queue.Enqueue(second);
        // The version tells of a change of the alert in front. The first alert raises it, while
        // the second only waits behind and does not.
        Assert.Equal(version + 1, queue.Version);

        Assert.Same(first, queue.Dequeue());
        // Taking the first alert brings the second to the front, which is the second change.
        // Looking at it with Peek changes nothing.
        Assert.Equal(version + 2, queue.Version);
        Assert.Equal(("b 2", 1), (queue.Peek().Message.DisplayText, queue.Count));
        Assert.Equal(version + 2, queue.Version);
    }

    /// <summary>
    /// A value that is not in the list gives way to the default of 50; it is not moved to the
    /// nearest allowed one, or 101 and 3 would end elsewhere.
    /// </summary>
    [Theory]
    [InlineData(30, 30)]
    [InlineData(101, 50)]
    [InlineData(-1, 50)]
    [InlineData(3, 50)]
    public void AccountSetting_TakesOnlyWhatIsAllowed(int value, int expected)
    {
        var dispatcher = game.AddService<EventDispatcher>();
        var setting = new Even(7, "volume", 50);
        var changes = new Changes();
        dispatcher.AddListener<AccountSetting.Changed>(changes.Count, setting);
        Assert.Equal(50, setting.Value);

        setting.SetValue(value);
        // The same value again must not be reported. The first call counts as a change even where
        // the result equals the default, so one event is expected in all rows.
        setting.SetValue(value);

        Assert.Equal((expected, 1), (setting.Value, changes.Number));
        Assert.Equal($"AccountProperty (volume) value: {expected}", setting.ToString());
    }

    [Fact]
    public void PersistentServices_GoOn_AfterARestart()
    {
        var dispatcher = game.Add<EventDispatcher>();
        var managers = dispatcher.Object.AddComponent<GameManagers>();
        game.Engine.Scenes.Persist(dispatcher.Object);
        var changes = new Changes();
        managers.AddListener<AccountSetting.Changed>(changes.Count);
        game.Engine.Scenes.Source = new EmptyScenes();

        game.Engine.Scenes.Restart("a");
        game.RunFrame();
        // The listener was added before the restart and is not added again, so the count shows
        // that it survived together with its dispatcher.
        managers.DispatchEvent(new AccountSetting.Changed(new AccountSetting(7, "volume")));

        Assert.Same(managers, GameManagers.Get());
        Assert.Equal(1, changes.Number);
    }

    [Fact]
    public void ListenerThatIsGone_IsForgottenWithTheScene()
    {
        var dispatcher = game.AddService<EventDispatcher>();
        game.Engine.Scenes.Persist(dispatcher.Object);
        game.Engine.Scenes.Persist(game.Add<MemoryWatchdog>().Object);
        game.RunFrame();
        // The tracker's object is not persisted, so the load destroys it while the dispatcher
        // still holds its method. The dispatcher then drops the listener and warns.
        dispatcher.AddListener<AccountSetting.Changed>(game.Add<FPSTracker>().Reset, dispatcher);
        game.Engine.Scenes.Source = new EmptyScenes();
        game.Engine.Scenes.Load("a");
        game.RunFrame();
        Assert.Equal("Warning: Event listener (FPSTracker) of type Changed was not removed!", Assert.Single(game.Log));
    }

    [Fact]
    public void LowMemory_IsAnsweredAtMostEveryThreeSeconds()
    {
        game.ExpectsErrors = true;
        game.Host.Machine.Facts = game.Host.Machine.Facts with { IsDevelopmentBuild = false };
        var watchdog = game.Add<MemoryWatchdog>();
        var results = new List<MemoryWatchdog.MemoryCleanupEvent>();
        // The first handler throws on purpose. The second must run all the same, and its 300
        // appears in the result as the memory used afterwards.
        watchdog.OnMemoryWarningResolution += static () => throw new IOException("stuck");
        watchdog.OnMemoryWarningResolution += () => game.Host.Machine.MemoryUsed = 300;
        watchdog.OnPostMemoryWarning += results.Add;
        game.Host.Machine.MemoryUsed = 500;

        warn(after: 1);
        // One second after the start is still too early. The later calls come at about 4, 5 and 8
        // seconds, of which the first and the last are answered.
        Assert.Empty(results);
        warn(after: 3);
        // The result comes by way of another thread, so a fixed number of frames would not do.
        game.WaitForThreads(() => results.Count > 0);
        warn(after: 1);
        Assert.Equal([new MemoryWatchdog.MemoryCleanupEvent(500, 300)], results);
        Assert.Equal(["Exception: IOException: stuck"], game.Log);

        warn(after: 3);
        // The throwing handler logs once per answer, so a second entry proves a second answer.
        Assert.Equal(2, game.Log.Count);

        // The first frame moves the clock on, and the short one after the signal lets the watchdog
        // act without adding noticeable time.
        void warn(double after)
        {
            game.RunFrame(after);
            game.Host.Machine.RunLowOnMemory();
            game.RunFrame(0.001);
        }
    }

    private sealed class Even : PercentageAccountSetting
    {
        /// <summary>
        /// Allows the even numbers from 0 to 198: half 15 gives 30, while no half gives 101 or 3.
        /// </summary>
        public Even(int key, string name, int defaultValue)
            : base(key, name, defaultValue) => _validValues = [.. Enumerable.Range(0, 100).Select(static half => half * 2)];
    }

    private sealed class Changes
    {
        public int Number { get; private set; }

        public void Count() => Number++;
    }
}
