using vantrel.server.matches.messages;
using vantrel.server.wire;

namespace vantrel.server.matches.telling;

/// <summary>Puts a game's messages into the sequences in which clients show them. Sequences that would be empty are left out.</summary>
internal sealed class Outlet(Guid game, Action<object> send)
{
    private readonly List<Sequence> open = [];

    /// <summary>How many sequences are open within each other.</summary>
    public int Depth => open.Count;

    public void Open(string name, params GameAttribute[] attributes) => open.Add(new Sequence(name, attributes));

    public void Close()
    {
        var last = open[^1];

        if (last.IsTold)
        {
            Say(new StopSequence(last.ID, last.Name));
        }

        open.RemoveAt(open.Count - 1);
    }

    /// <summary>For sequences that are shown though they hold nothing.</summary>
    public void SayEmpty(string name, params GameAttribute[] attributes)
    {
        Open(name, attributes);
        begin();
        Close();
    }

    public void Say(GameMessage message)
    {
        begin();
        wrap(message);
    }

    public void Say(IEnumerable<GameMessage> messages)
    {
        foreach (var message in messages)
        {
            Say(message);
        }
    }

    public void Show(object effect) => Say(new EffectPlayed(Envelope.Of(effect)));

    private void begin()
    {
        foreach (var sequence in open)
        {
            if (!sequence.IsTold)
            {
                sequence.IsTold = true;
                wrap(new StartSequence(sequence.ID, sequence.Name, sequence.Attributes));
            }
        }
    }

    private void wrap(GameMessage message)
    {
        message.GameID = game;
        send(new SequenceMessage(open.FindLast(sequence => sequence.IsTold)?.ID ?? Guid.Empty, Envelope.Of(message)));
    }

    private sealed record Sequence(string Name, GameAttribute[] Attributes)
    {
        public Guid ID { get; } = Guid.NewGuid();

        public bool IsTold { get; set; }
    }
}
