using System.Diagnostics;
using System.IO.Compression;
using System.Security.Cryptography;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.conversations.authentication;
using vantrel.server.conversations.connection;
using vantrel.server.lines;
using vantrel.server.wire;

namespace vantrel.server.sessions;

/// <summary>
/// What one client and the server have to do with each other, from the first message on. It outlives the lines that carry
/// it as long as the client may reconnect.
/// </summary>
public sealed class Session
{
    /// <summary>Longer messages leave compressed.</summary>
    private const int longMessage = 1024;

    private readonly Lock turn = new();
    private readonly SeenNumbers seen = new();
    private readonly Outbox outbox;
    private readonly Lock ending = new();
    private readonly List<string> answers = [];
    private Frame? lastWords;

    internal Session(LocalServer server, Line line)
    {
        Server = server;
        outbox = new Outbox(line);
    }

    /// <summary>Who plays; none before the sign-in.</summary>
    public string? Username => Account?.Username;

    /// <summary>What goes wrong on purpose for this client.</summary>
    public Misbehaviour Misbehaviour => outbox.Misbehaviour;

    internal LocalServer Server { get; }

    internal Guid ID { get; } = Guid.NewGuid();

    /// <summary>Whoever knows it may go on with the session.</summary>
    internal string Token { get; } = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

    internal Stage Stage { get; set; }

    internal Account? Account { get; private set; }

    /// <summary>The client's own name for the system it runs on, like "Linux".</summary>
    internal string? Platform { get; private set; }

    /// <summary>How the client announced to prove who the player is.</summary>
    internal string? AnnouncedProof { get; set; }

    internal bool IsOver => lastWords is not null;

    internal string Who => Username ?? $"client {ID.ToString()[..4]}";

    /// <summary>Breaks the line at once, as a failing network would.</summary>
    public void Cut() => outbox.Cut();

    /// <summary>Sends a message, named like its class.</summary>
    internal void Send(object message)
    {
        var body = Json.Write(Envelope.Of(message));

        if (body.Length <= longMessage)
        {
            send(message.GetType().Name, FrameFlags.None, body);
            return;
        }

        var packed = new MemoryStream();

        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            packer.Write(body);
        }

        send(message.GetType().Name, FrameFlags.Compressed, packed.ToArray());
    }

    /// <summary>Keeps attributes of the player's account and tells the client.</summary>
    internal void Change(params GameAttribute[] attributes)
    {
        Account!.Together(() => Array.ForEach(attributes, Account.Write));
        Send(new AccountPropertiesUpdated(Account.ID, attributes));
    }

    /// <summary>Grants the client its session.</summary>
    internal void Begin(string? platform)
    {
        (Platform, Stage) = (platform, Stage.Granted);
        outbox.SendNow(grant());
        answers.Add(nameof(GrantedSession));
    }

    /// <summary>From now on the session is this player's, and any other that the player had is over.</summary>
    internal void SignIn(Account account)
    {
        (Account, Stage) = (account, Stage.SignedIn);
        Server.Registry.SignIn(this, account);
        Send(new AuthenticationSuccessful(
            Envelope.Of(new SerializableAccount(account.Username, account.ID, account.Attributes)), ID, Server.Tokens.Issue(account)));
        Send(new MessageBundleMessage([.. Greeting.All.Select(greeting => Envelope.Of(greeting.MessageFor(account)))]));
    }

    internal void Receive(Frame frame)
    {
        lock (turn)
        {
            if (IsOver)
            {
                return;
            }

            try
            {
                take(frame);
            }
            catch (NonsenseException nonsense)
            {
                Server.Journal.Complain(Who, nonsense.Message);
                End(nonsense.Message);
            }
            catch (Exception fault)
            {
                Server.Journal.Complain(Who, $"the server failed: {fault}");
                End("The server failed.");
            }
        }
    }

    /// <summary>
    /// Ends the session for good. The client hears the reason, or a message that says it better, even if it has to reconnect
    /// for it.
    /// </summary>
    internal void End(string reason, object? message = null)
    {
        // Numbered 0, since the client may take any other number for that of an old frame.
        Frame words = message is null
            ? Frame.Error(reason)
            : new(0, FrameFlags.None, Json.Write(Envelope.Of(message)));

        lock (ending)
        {
            if (lastWords is not null)
            {
                return;
            }

            lastWords = words;
        }

        outbox.Close(words);
        _ = Server.Registry.Forget(this);
        Server.Journal.Talk(Who, $"ends: {reason}");
    }

    /// <summary>Goes on with another line, unless the session is over.</summary>
    internal void Move(Line line)
    {
        if (lastWords is { } words)
        {
            line.Write(words);
            line.Finish();
            return;
        }

        outbox.Move(line, grant());
        Server.Journal.Talk(Who, "is back");
    }

    internal void Lose(Line line)
    {
        if (!IsOver && outbox.Lose(line))
        {
            Server.Journal.Talk(Who, "lost the line");
            _ = waitFor(line);
        }
    }

    private async Task waitFor(Line line)
    {
        await Server.WaitForReconnect();

        if (outbox.Misses(line))
        {
            End("The client did not come back.");
        }
    }

    private Frame grant() => new(0, FrameFlags.GrantedSession, Json.Write(Envelope.Of(GrantedSession.For(this))));

    private void take(Frame frame)
    {
        switch (frame.Flags)
        {
            case FrameFlags.PingPong:
                outbox.SendNow(new Frame(0, FrameFlags.PingPong, Json.Write(Envelope.Of(new Pong(Server.Time.GetUtcNow().ToUnixTimeMilliseconds())))));
                break;

            case FrameFlags.Acknowledgement:
                outbox.Acknowledged(frame.Number);
                break;

            case FrameFlags.None:
                if (Stage != Stage.Connected && Server.Settings.Acknowledges)
                {
                    outbox.SendNow(new Frame(frame.Number, FrameFlags.Acknowledgement, default));
                }

                if (seen.Add(frame.Number))
                {
                    answer(frame.Body);
                }

                break;

            default:
                throw new NonsenseException($"No client sends a frame flagged {frame.Flags} here.");
        }
    }

    private void answer(ReadOnlyMemory<byte> body)
    {
        var started = Stopwatch.GetTimestamp();
        var (name, value) = Envelope.Open(body);

        if (ClientMessage.Read(name, value) is not { } message)
        {
            Server.Journal.Unanswered(Who, name);
            return;
        }

        if (message.Stage != Stage)
        {
            throw new NonsenseException($"{name} belongs to the stage {message.Stage}, not to {Stage}.");
        }

        answers.Clear();

        if (Misbehaviour.Refusal is not { } refusal || !refuse(message, refusal))
        {
            try
            {
                message.Answer(this);
            }
            catch (RefusedException refused) when (refuse(message, refused.Message))
            {
            }
        }

        Server.Journal.Talk(Who, name, message.IsSecret ? default : value, answers, Stopwatch.GetElapsedTime(started));
    }

    private bool refuse(ClientMessage message, string reason)
    {
        if (message.Refuse(reason) is not { } answer)
        {
            return false;
        }

        Send(answer);
        return true;
    }

    private void send(string name, FrameFlags flags, byte[] body)
    {
        outbox.Send(flags, body);

        if (turn.IsHeldByCurrentThread)
        {
            answers.Add(name);
        }
        else
        {
            Server.Journal.Talk(Who, $"is told {name}");
        }
    }
}
