using System.Diagnostics;
using System.Security.Cryptography;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.conversations.authentication;
using vantrel.server.conversations.connection;
using vantrel.server.economy;
using vantrel.server.lines;
using vantrel.server.looks;
using vantrel.server.matches.live;
using vantrel.server.news;
using vantrel.server.quests;
using vantrel.server.storage;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.sessions;

/// <summary>
/// What one client and the server have to do with each other, from the first message on. It outlives the lines that carry
/// it as long as the client may reconnect.
/// </summary>
public sealed class Session
{
    /// <summary>Most clients are back before anybody has to hear that their line broke.</summary>
    private static readonly TimeSpan shortBreak = TimeSpan.FromSeconds(5);

    private readonly Lock turn = new();
    private readonly SeenNumbers seen = new();
    private readonly Outbox outbox;
    private readonly List<string> answers = [];
    private volatile bool isReceiving;

    /// <param name="server">Whose it is.</param>
    /// <param name="line">On which the client began it; null if nobody listens.</param>
    internal Session(LocalServer server, Line? line)
    {
        Server = server;
        outbox = new Outbox(line);
        (ProductPrices, CardPrices, Tournaments) = (new Told<KeyValuePair<Guid, int>[]>(this), new Told<Economy>(this), new Told<HeldTournament[]>(this));
    }

    /// <summary>Who plays; none before the sign-in.</summary>
    public string? Username => Account?.Username;

    /// <summary>What goes wrong on purpose for this client.</summary>
    public Misbehaviour Misbehaviour => outbox.Misbehaviour;

    /// <summary>Whether the client may hear more at any moment, because of what it has said.</summary>
    public bool IsBusy => !IsOver && (isReceiving || Server.Matches.IsBusyFor(this) || !outbox.HasArrived);

    /// <summary>Whether the client can be reached now, as far as anybody knows.</summary>
    public bool HasLine => outbox.HasLine;

    internal LocalServer Server { get; }

    internal Guid ID { get; } = Guid.NewGuid();

    /// <summary>Whoever knows it may go on with the session.</summary>
    internal string Token { get; } = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

    internal Stage Stage { get; set; }

    internal Account? Account { get; private set; }

    /// <summary>The client's own name for the system it runs on, like "Linux".</summary>
    internal string? Platform { get; private set; }

    /// <summary>That of the client's texts, like "en_US".</summary>
    internal string? Language { get; private set; }

    /// <summary>How the client announced to prove who the player is.</summary>
    internal string? AnnouncedProof { get; set; }

    /// <summary>What products cost; nothing before the client has asked.</summary>
    internal Told<KeyValuePair<Guid, int>[]> ProductPrices { get; }

    /// <summary>For what single cards are bought and sold.</summary>
    internal Told<Economy> CardPrices { get; }

    /// <summary>What tournaments there are, and what it costs to enter them.</summary>
    internal Told<HeldTournament[]> Tournaments { get; }

    /// <summary>How many first hands of a deck the player has put back, to see others.</summary>
    internal int RedrawnHands { get; set; }

    /// <summary>How the player is, in the word of their client, which friends see.</summary>
    internal string Presence { get; set; } = "Online";

    /// <summary>What friends have last heard of it.</summary>
    internal string ToldPresence { get; set; } = "Online";

    internal bool IsOver => outbox.IsClosed;

    internal string Who => Username ?? $"client {ID.ToString()[..4]}";

    /// <summary>Breaks the line at once, as a failing network would.</summary>
    public void Cut() => outbox.Cut();

    /// <summary>Sends a message that no conversation has, such as a "SystemMessage".</summary>
    /// <param name="name">The client's name for it.</param>
    /// <param name="value">Its members as JSON.</param>
    /// <exception cref="FormatException">It isn't JSON.</exception>
    public void Tell(string name, string value) => Send(Envelope.Parse(name, value));

    /// <summary>Sends a message, named like its class.</summary>
    internal void Send(object message) => SendNumbered(message);

    /// <param name="message">The message.</param>
    /// <param name="onceLost">Done if the session ends before the client has it.</param>
    /// <returns>By what <see cref="HasHeard"/> knows it.</returns>
    internal uint SendNumbered(object message, Action? onceLost = null)
    {
        var name = Envelope.Of(message).Name;
        var number = outbox.Send(Frame.Of(message), onceLost);

        if (turn.IsHeldByCurrentThread)
        {
            answers.Add(name);
        }
        else
        {
            Server.Journal.Talk(Who, $"is told {name}");
        }

        return number;
    }

    /// <summary>Whether the client knows of a message by now.</summary>
    internal bool HasHeard(uint message) => outbox.HasHeard(message);

    /// <summary>Sends what follows from something that is being stored, once it is.</summary>
    internal void SendOnceStored(object message) => Account!.Database.OnceStored(() => Send(message));

    /// <summary>Keeps attributes of the player's account and tells the client.</summary>
    internal void Change(params GameAttribute[] attributes)
    {
        Account!.Write(attributes);
        Send(new AccountPropertiesUpdated(Account.ID, attributes));
    }

    /// <summary>Grants the client its session.</summary>
    internal void Begin(string? platform, string? language)
    {
        (Platform, Language, Stage) = (platform, language, Stage.Granted);
        outbox.SendNow(grant());
        answers.Add(nameof(GrantedSession));
    }

    /// <summary>From now on the session is this player's, and any other that the player had is over.</summary>
    internal void SignIn(Account account)
    {
        // Before anybody listens: this is no news.
        Server.Ledger.Begin(account);
        Server.Chests.ExchangeLost(account);
        Server.Achievements.CountCards(account);
        account.Write(Server.Quests.NextDeckOf(account, Quests.LogOf(account)));
        Server.Companions.Meet(account);
        Totems.Begin(Server, account);
        SeenNews.Begin(Server, account);

        if (Server.Settings.IsPlayersOwn)
        {
            // They may have opened the game twice, and entered a cup in the other window.
            Server.GoOn();
        }

        Account = account;
        Server.Registry.SignIn(this, account);
        Send(new AuthenticationSuccessful(
            Envelope.Of(new SerializableAccount(account.Username, account.ID, [AccountAttributes.Cohorts, .. account.Attributes])), ID,
            Server.Tokens.Issue(account)));

        try
        {
            Server.Matches.Prepare(account);
        }
        catch (FormatException old)
        {
            Server.Journal.Note(Who, $"can't go on with a match: {old.Message}");
        }

        // From here on others may send to it as well; the client would not listen sooner.
        Stage = Stage.SignedIn;
        Send(new MessageBundleMessage([.. Greeting.All.Select(greeting => greeting.MessageFor(this, account)).OfType<object>().Select(Envelope.Of)]));
        Server.Friends.TellFriends(account);
        Server.Companions.Greet(account);
    }

    internal void Receive(Frame frame)
    {
        lock (turn)
        {
            if (IsOver)
            {
                return;
            }

            isReceiving = true;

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
            finally
            {
                isReceiving = false;
            }
        }
    }

    /// <summary>
    /// Ends the session for good. The client hears the reason, or a message that says it better, even if it has to reconnect
    /// for it.
    /// </summary>
    internal void End(string reason, object? message = null)
    {
        if (outbox.Close(message is null ? Frame.Error(reason) : Frame.Of(message)))
        {
            _ = Server.Registry.Forget(this);
            Server.Journal.Talk(Who, $"ends: {reason}");
        }
    }

    /// <summary>Goes on with another line. The client hears it if the session is over.</summary>
    internal void Move(Line line)
    {
        if (outbox.Move(line, grant()))
        {
            Server.Journal.Talk(Who, "is back");
            findMatch()?.Regain(this);
        }
        else
        {
            Server.Journal.Talk(Who, "is back too late");
        }
    }

    internal void Lose(Line line)
    {
        if (outbox.Lose(line))
        {
            Server.Journal.Talk(Who, "lost the line");
            _ = waitFor(line);
        }
    }

    private LiveMatch? findMatch() => Account is { } player ? Server.Matches.Of(player)?.Match : null;

    private async Task waitFor(Line line)
    {
        var end = Server.WaitForReconnect();
        await Task.WhenAny(end, Task.Delay(shortBreak, Server.Time, Server.Stopping));

        if (!end.IsCompleted && outbox.Misses(line))
        {
            findMatch()?.Miss(this, Server.Settings.ReconnectDuration - shortBreak, () => outbox.Misses(line));
        }

        await end;

        if (outbox.Misses(line))
        {
            End("The client did not come back.");
        }
    }

    private Frame grant() => Frame.Of(GrantedSession.For(this), FrameFlags.GrantedSession);

    private void take(Frame frame)
    {
        switch (frame.Flags)
        {
            case FrameFlags.PingPong:
                outbox.SendNow(Frame.Of(new Pong(Server.Time.GetUtcNow().ToUnixTimeMilliseconds()), FrameFlags.PingPong));
                Server.Registry.EndIfElsewhere(this);
                break;

            case FrameFlags.Acknowledgement:
                outbox.Acknowledged(frame.Number);
                break;

            case FrameFlags.None when outbox.IsOverfull:
                throw new NonsenseException("The client acknowledges nothing.");

            case FrameFlags.None when Server.Registry.EndIfElsewhere(this):
                break;

            case FrameFlags.None:
                if (Stage != Stage.Connected && Server.Settings.Acknowledges)
                {
                    outbox.SendNow(new Frame(frame.Number, FrameFlags.Acknowledgement, default));
                }

                if (seen.Add(frame.Number) && !Misbehaviour.Deaf)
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
            catch (RefusedException refused)
            {
                if (!refuse(message, refused.Message))
                {
                    throw new NonsenseException($"{name} can't be refused, and can't be done: {refused.Message}", refused);
                }
            }
            catch (StorageException failure)
            {
                // Most of what players do needs no disk, so they can go on.
                Server.Journal.Note(Who, $"wanted {name}, which can't be stored now: {failure.Message}");
                refuse(message, failure.IsBusy ? "session.late" : "bundleloader.error.desc.disk");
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
}
