/*
 * Tries out a session's connection by counting. SignIn opens a session; from then on OnFrame
 * stores a rising number on the server after each pause and asks for it back, and check holds the
 * answers against its own count. PullPlug and PlugIn tell the server to fall silent or behave, by
 * an HTTP request apart from the session.
 */
using System.Collections;
using vantrel.preferences;
using vrk.core.networking;
using vrk.core.settings.cloudPrefs;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>
/// Signs in to a local server and keeps asking it for numbers, in order, so that one can see what the session makes of a
/// pulled plug.
/// </summary>
public sealed class SessionDemo : Component
{
    private const string player = "returning-player";
    private const double pause = 0.25;

    [Authored]
    private Text state = null!;

    [Authored]
    private Text latency = null!;

    [Authored]
    private Text answers = null!;

    private SessionProvider session = null!;
    private double nextRequest;
    private int asked;

    public int Answered { get; private set; }

    /// <summary>How many answers were missing or came twice.</summary>
    public int Wrong { get; private set; }

    public void SignIn()
    {
        if (!session.Initialized)
        {
            StartTask(signIn());
        }
    }

    public void SignOut() => session.Logout();

    /// <summary>From now on nothing comes from the server.</summary>
    public void PullPlug() => tellServer("silent");

    public void PlugIn() => tellServer("behave");

    protected override void OnStarted()
    {
        session = SessionProvider.Find();
        session.AddListener<ClientStorageRetrieved>(check);
        session.AddListener<SessionProvider.Disconnected>(showEnd);
    }

    protected override void OnFrame()
    {
        // Without a session the texts stay as they are, so what signIn writes remains to be read.
        if (!session.Initialized)
        {
            return;
        }

        if (Time.Unscaled >= nextRequest)
        {
            // Counting from now, not from the time that was due, means a long frame leads to one
            // request and not to several at once.
            nextRequest = Time.Unscaled + pause;
            // Store first, then ask: the answer has to carry this number.
            session.Write(new SetClientStorage($"{++asked}"));
            session.WriteSimpleMessage("GetClientStorage");
        }

        state.Value = session.Session.Reconnecting ? "The line is dead. Looking for another one…" : "Connected";
        latency.Value = $"The server answers within {session.Session.LatencyAverage} ms.";
        answers.Value = $"{asked} questions, {Answered} answers, {Wrong} lost or doubled";
    }

    private IEnumerator signIn()
    {
        state.Value = "Connecting…";
        var signIn = new TestSignIn(player);
        yield return signIn;

        if (signIn.Session is null)
        {
            state.Value = signIn.Problem;
            yield break;
        }

        (asked, Answered, Wrong) = (0, 0, 0);
        // The counts go back to 0 first, since check expects a new session to begin with "1".
        session.Initialize(signIn.Session);
    }

    /// <summary>
    /// Answers are known by their place: after "1" and "2", a "4" comes third, is held against "3"
    /// and raises Wrong.
    /// </summary>
    private void check(ClientStorageRetrieved answer)
    {
        if (answer.Data != $"{++Answered}")
        {
            Wrong++;
        }
    }

    private void showEnd(SessionProvider.Disconnected end) => state.Value = $"The session has ended: {end.Reason}";

    private void tellServer(string what)
    {
        string server = Prefs.Instance.PlatformAuthURL;
        var key = Engine.Current.Host.Options.GetValueOrDefault("controlKey");
        CommandUtil.Execute(new HttpPostRequest(
            $"{server}/control/{player}/{what}", "", new Dictionary<string, string> { ["Authorization"] = $"Bearer {key}" }));
    }
}
