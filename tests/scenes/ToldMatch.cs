using vantrel.match.messages;
using vrk.core.match.messages;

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

    /// <summary>The next message.</summary>
    public void Tell()
    {
        if (!IsOver)
        {
            SessionProvider.Find().DispatchOfflineMessage(messages[told++], sanitize: false);
        }
    }

    /// <summary>All until somebody else has their turn.</summary>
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
    /// <param name="heard">Its messages; none to hear no more of it.</param>
    public void Begin(IEnumerable<SequenceMessage> heard)
    {
        // It would wait for the player's own board.
        messages = [.. heard.Where(static message => message.Msg is not EffectPlayed { EffectMessage: StartGameEffect })];
        told = 0;

        if (messages.Length > 0)
        {
            RecordedMatch.Join(messages);
        }
    }

    /// <summary>Reads all messages anew.</summary>
    public IEnumerable<SequenceMessage> Read() => Lines.Select(static line => JSON.Deserialize(line)).OfType<SequenceMessage>();

    protected override void OnCreated() => Lines = RecordedMatch.Read(file);

    protected override void OnStarted() => Begin(Read());
}
