using vantrel.cards.archetypes;
using vantrel.match.messages;
using vantrel.match.state;
using vantrel.profile;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.matchmaking;
using vrk.core.services;
using vrk.core.zarnServer;
using vrk.engine.content;

namespace vantrel.scenes;

/// <summary>Has the player hear a match that was played before, one message after the other. <c>./serve --all</c> writes such files.</summary>
public sealed class ToldMatch : Component
{
    /// <summary>The name of the file in "test/match".</summary>
    [Authored]
    private string file = "";

    private SequenceMessage[] messages = [];
    private int told;

    /// <summary>Each message as it travels.</summary>
    public IReadOnlyList<string> Lines { get; private set; } = [];

    /// <summary>Whether there is more to hear.</summary>
    public bool IsOver => told == messages.Length;

    /// <summary>What the player has heard last; null before the first message.</summary>
    public SequenceMessage? Last => told > 0 ? messages[told - 1] : null;

    /// <summary>The next message.</summary>
    public void Tell()
    {
        if (!IsOver)
        {
            SessionProvider.Find().DispatchOfflineMessage(messages[told++], sanitize: false);
        }
    }

    /// <summary>All until somebody else has his turn.</summary>
    public void TellTurn()
    {
        do
        {
            Tell();
        }
        while (!IsOver && messages[told].Msg is not ActivePlayerSet);
    }

    public void TellAll()
    {
        while (!IsOver)
        {
            Tell();
        }
    }

    /// <summary>Begins the match, now or anew.</summary>
    /// <param name="heard">Its messages.</param>
    public void Begin(IEnumerable<SequenceMessage> heard)
    {
        // It would wait for the player's own board.
        messages = [.. heard.Where(static message => message.Msg is not EffectPlayed { EffectMessage: StartGameEffect })];
        told = 0;
        var state = messages.Select(static message => message.Msg).OfType<SerializedGameState>().First();
        MatchQueues.Find().Clear(state.GameID!);
        Finder.FindOrThrow<CurrentMatch>().MatchFound(
            new MatchFound { GameID = state.GameID, GameOptions = new(state.GameOptions) { ["gameHandler"] = "VantrelOneVsOne" } });
    }

    /// <summary>Reads all messages anew.</summary>
    public IEnumerable<SequenceMessage> Read() => Lines.Select(static line => JSON.Deserialize(line)).OfType<SequenceMessage>();

    protected override void OnCreated()
    {
        AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
        Lines = Engine.Current.Resources.Load<RawFile>($"test/match/{file}.txt")!.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    protected override void OnStarted()
    {
        var heard = Read().ToArray();
        var accounts = Finder.FindOrThrow<AccountProvider>();
        accounts.SetFactory(new VantrelAccount());
        accounts.Initialize(new SerializableAccount { AccountID = heard.Select(static message => message.Msg).OfType<SerializedGameState>().First().PlayerAccounts[0] });
        Begin(heard);
    }
}
