/*
 * Runs a SessionProvider inside a headless game against a scripted server on the loopback
 * interface. The usual path is open(), which connects a real socket, wraps it in a ZarnSession and
 * hands it to the provider; the test then sends frames with Say and waits until the Listener has
 * written down what the provider dispatched. Messages arrive on other threads, so tests wait for a
 * condition before they compare. The order of the entries in Heard is the main thing under test.
 */
using vrk.core.logging;
using vrk.core.notifications;
using vrk.core.tests.zarnServer.socket;
using vrk.core.zarnServer.messages;
using vrk.core.zarnServer.socket;
using vrk.testing;

namespace vrk.core.tests.zarnServer;

public sealed class SessionProviderTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly ScriptedServer server = new();
    private readonly SessionProvider provider;
    private readonly Listener listener;

    public SessionProviderTests()
    {
        provider = game.AddService<SessionProvider>();
        // The listener is added before any session exists, so "Connected" is the first entry of
        // each session opened on this provider.
        listener = new Listener(provider);
        game.RunFrame();
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Messages_ReachListenersOneAfterTheOther_AndWaitWhileTheQueueIsSuspended()
    {
        var line = open();
        line.Say(1, Said.Json("a"));
        // A notification carries a whole message as an escaped JSON string. Listeners get the
        // notification first and the message inside it afterwards, as "any Notification",
        // "inside", "any inside".
        line.Say(2, $$$"""{"name":"Notification","value":{"payload":"{{{Said.Json("inside").Replace("\"", "\\\"")}}}"}}""");
        line.Say(3, Said.Json("suspend"));
        // Hear suspends the queue while this message is being dispatched. Its second listener
        // still gets it, hence "any suspend", but "b" has to wait.
        line.Say(4, Said.Json("b"));

        game.WaitForThreads(() => provider.QueueSuspended);
        // Gives "b" three more frames in which it could wrongly slip through.
        game.RunFrames(3);
        Assert.Equal(["Connected", "a", "any a", "any Notification", "inside", "any inside", "suspend", "any suspend"], listener.Heard);

        // Cleared before the queue resumes, so that the count of 2 below means "b" and "any b"
        // alone.
        listener.Heard.Clear();
        provider.ResumeQueue();
        game.WaitForThreads(() => listener.Heard.Count == 2);
        Assert.Equal(["b", "any b"], listener.Heard);
    }

    /// <summary>The machine may have slept, or somebody has set a clock. That answers take longer at times moves nothing.</summary>
    [Fact]
    public void TheServersTime_IsFollowed()
    {
        var line = open();
        tell(hours: 12);
        game.WaitForThreads(() => provider.ServerTimeNow.Hour == 12);
        tell(hours: 5);
        game.WaitForThreads(() => provider.ServerTimeNow.Hour == 5);

        var before = provider.ServerTimeNow;
        // A pong that is 1.5 seconds ahead counts as a slow answer and not as a changed clock,
        // unlike the jumps of hours above, which are followed backwards too.
        line.Say(0, pong(before.Timestamp + 1500));
        // Sent on the same line after the pong, so once it is heard the pong has been read as
        // well, and the comparison below does not come too early.
        line.Say(1, Said.Json("after"));
        game.WaitForThreads(() => listener.Heard.Contains("after"));
        Assert.Equal(before, provider.ServerTimeNow);

        // The timestamp is in milliseconds: 12 hours are 43,200,000.
        void tell(int hours) => line.Say(0, pong(hours * 3_600_000));

        static string pong(long time) => $$$"""{"name":"Pong","value":{"timestamp":{{{time}}}}}""";
    }

    /// <summary>
    /// In each case the notification itself is well formed and only the string inside it cannot be
    /// used. The notification is still heard, nothing comes of its payload, and the session goes
    /// on. The first payload would end the session if it were sent as a message of its own, as
    /// TheServer_CanEndTheSession shows.
    /// </summary>
    [Theory]
    [InlineData("""{"name":"Said","value":{"text":{}}}""")]
    [InlineData("""{"name":"NoSuchMessage","value":{}}""")]
    [InlineData("{")]
    public void ANotificationWhosePayloadDoesNotFit_CostsNothingElse(string payload)
    {
        game.ExpectsErrors = true;
        var line = open();
        line.Say(1, JSON.ToJSON(new Notification { RawPayload = payload }));
        line.Say(2, Said.Json("after"));

        game.WaitForThreads(() => listener.Heard.Count == 4);
        Assert.Equal(["Connected", "any Notification", "after", "any after"], listener.Heard);
    }

    [Fact]
    public void TheLastMessages_ComeBeforeTheEnd_WhichHasTheFirstReason()
    {
        var line = open();
        line.Say(1, Said.Json("farewell"));
        game.WaitForThreads(() => listener.Heard.Contains("farewell"));
        provider.Terminate(ZarnSession.DisconnectReasons.DataError);
        // The session is already ending with DataError, so this second reason must not replace it.
        provider.Logout();
        // Neither call reports the end itself. The listener hears of it only during the wait that
        // follows.
        Assert.DoesNotContain("Disconnected DataError", listener.Heard);

        game.WaitForThreads(() => listener.Heard.Contains("Disconnected DataError"));

        Assert.Equal(ZarnSession.DisconnectReasons.DataError, provider.LastDisconnect);
        Assert.Throws<InvalidOperationException>(() => provider.Session);
        Assert.Throws<InvalidOperationException>(() => provider.WriteSimpleMessage("GetDeckList"));
    }

    /// <summary>
    /// The three ends are a message that says so, a frame whose flag says so and whose body is
    /// plain text, and a message whose text has the wrong type. None of them reaches listeners as a
    /// message: only "Connected" and the reason are heard.
    /// </summary>
    [Theory]
    [InlineData("""{"name":"AccountDuplicateLogin","value":{}}""", RawFlags.DEFAULT, "DuplicateLogin")]
    [InlineData("The server goes down.", RawFlags.ConnectionError, "ReadNull")]
    [InlineData("""{"name":"Said","value":{"text":{}}}""", RawFlags.DEFAULT, "DataError")]
    public void TheServer_CanEndTheSession(string body, RawFlags flags, string reason)
    {
        game.ExpectsErrors = true;
        var line = open();

        line.Say(1, body, flags);

        game.WaitForThreads(() => listener.Heard.Contains($"Disconnected {reason}"));
        Assert.Equal(["Connected", $"Disconnected {reason}"], listener.Heard);
    }

    [Fact]
    public void ANewSession_BeginsAfterTheEndOfTheLastOneWasReported()
    {
        open();
        // The second connection is ready while the first session still runs, and the provider
        // refuses it until that one is over.
        var next = connect().Session;
        Assert.Throws<InvalidOperationException>(() => provider.Initialize(next));
        provider.Logout();
        Patience.WaitFor(() => !provider.Initialized);
        provider.Initialize(next);

        // Compared right after Initialize returns: by then the old end and the new beginning have
        // both been reported, in this order.
        Assert.Equal(["Connected", "Disconnected Logout", "Connected"], listener.Heard);
        // One more frame shows that the end of the old session does not take the new one down.
        game.RunFrame();
        Assert.True(provider.Initialized);
    }

    [Fact]
    public void Button_DoesSomethingElse_WhileNobodyIsSignedIn()
    {
        // The two objects are children 0 and 1 of the button and start inactive, so whichever
        // becomes active tells which event was fired.
        var button = game.Build<FireSessionDependentKorrinEvent>(
            """
            <FireSessionDependentKorrinEvent loggedInEvent='@game.SetActive(true)' loggedOutEvent='@login.SetActive(true)'/>
            <Object id='game' active='false'/><Object id='login' active='false'/>
            """);
        button.Event_FireSubEvent();
        Assert.Equal((false, true), (button.Transform.GetChild(0).Object.ActiveSelf, button.Transform.GetChild(1).Object.ActiveSelf));
        open();
        button.Event_FireSubEvent();
        Assert.True(button.Transform.GetChild(0).Object.ActiveSelf);
    }

    [Fact]
    public void AnOfflineMessage_IsACopyThatNeedsNoSession()
    {
        var message = new Said { Text = "local" };
        // A message is copied unless the caller passes sanitize: false, which hands listeners the
        // very same instance.
        provider.DispatchOfflineMessage(message);
        Assert.NotSame(message, listener.Last);
        provider.DispatchOfflineMessage(message, sanitize: false);
        Assert.Same(message, listener.Last);

        // With both listeners gone nobody handles a Said any more. LoggedClientError goes first
        // because the log is searched as a whole: the warning about Said would otherwise already
        // be in it.
        provider.RemoveListener<Said>(listener.Hear);
        provider.RemoveListener<NetworkMessageEvent>(listener.HearAny);
        provider.DispatchOfflineMessage(new LoggedClientError());
        Assert.DoesNotContain(game.Log, entry => entry.Contains("unhandled", StringComparison.Ordinal));
        provider.DispatchOfflineMessage(message);
        Assert.Contains($"Warning: Dropping unhandled event: {typeof(Said)}", game.Log);
    }

    [Fact]
    public void ErrorsOfTheClient_AreReportedToTheServer()
    {
        game.ExpectsErrors = true;
        game.AddService<ClientErrorReporter>();
        // The session of this test runs on a second provider, which the listener from the
        // constructor does not hear.
        var reporting = game.AddService<SessionProvider>();
        game.RunFrame();
        var line = open(reporting);

        Log.Error(new string('x', 300_000));
        game.RunFrame();

        // The read is started but not awaited, because the game has to go on while the report is
        // on its way.
        var report = line.Read();
        game.WaitForThreads(() => report.IsCompleted);
        Assert.Contains("""{"name":"LogClientError","value":{"name":"ClientError","reason":"xxx""", report.FinishedResult());
        Assert.Contains($"{new string('x', 256_000)}\",\"userData\":false,\"debugInfo\":{{\"Stack\":\"", report.FinishedResult());
    }

    private ScriptedServer.Connection open() => open(provider);

    private ScriptedServer.Connection open(SessionProvider provider)
    {
        var (session, line) = connect();
        provider.Initialize(session);
        return line;
    }

    private (ZarnSession Session, ScriptedServer.Connection Line) connect()
    {
        // Connecting runs on another thread so that the test thread can keep the game going until
        // it is done.
        var connecting = Task.Run(() => server.Connect(canReconnect: false));
        game.WaitForThreads(() => connecting.IsCompleted);
        var (socket, line) = connecting.FinishedResult();
        socket.SetClientOptions(null);
        return (new ZarnSession(socket, new GrantedSession(), []), line);
    }

    /// <summary>
    /// Writes down what the provider dispatches, in order. A Said is heard twice, once by its own
    /// type and once by its base type with "any " before it, so a test sees both kinds of listener
    /// and which comes first.
    /// </summary>
    private sealed class Listener
    {
        private readonly SessionProvider provider;

        public Listener(SessionProvider provider)
        {
            this.provider = provider;
            provider.AddListener<Said>(Hear);
            provider.AddListener<NetworkMessageEvent>(HearAny);
            provider.AddListener<SessionProvider.Connected>(hearConnected);
            provider.AddListener<SessionProvider.Disconnected>(hearDisconnected);
        }

        public List<string> Heard { get; } = [];

        /// <summary>
        /// Holds the instance itself, so that a test can tell a copy from the message it sent. Only
        /// a Said sets it.
        /// </summary>
        public NetworkMessageEvent? Last { get; private set; }

        public void Hear(Said said)
        {
            Heard.Add(said.Text!);
            Last = said;

            if (said.Text == "suspend")
            {
                provider.SuspendQueue();
            }
        }

        /// <summary>
        /// Shows the text of a Said, and the message name for other messages or a Said without
        /// text.
        /// </summary>
        public void HearAny(NetworkMessageEvent message) => Heard.Add($"any {(message as Said)?.Text ?? message.MessageName}");

        private void hearConnected() => Heard.Add("Connected");

        private void hearDisconnected(SessionProvider.Disconnected end) => Heard.Add($"Disconnected {end.Reason}");
    }
}
