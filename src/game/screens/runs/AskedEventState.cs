using vantrel.cards;
using vantrel.decks.formats;
using vrk.core.serverData;

namespace vantrel.runs;

/// <summary>A run with a deck of its own, of which the server tells when it is asked.</summary>
public abstract class AskedEventState : EventState, IAsyncData
{
    private readonly string question;
    private bool isAsking;

    /// <param name="mode">Which run it is.</param>
    /// <param name="question">The name of the message that asks for it.</param>
    protected AskedEventState(GameModes mode, string question)
        : base(mode)
    {
        this.question = question;
        EventData.Add(new DeckFormatData(DeckFormatData.DefaultDeckFlavor, mode, deckFormatID: null, allowFormatChange: true));
    }

    public bool Initialized { get; private set; }

    public virtual void Request()
    {
        isAsking = true;
        SessionProvider.Find().WriteSimpleMessage(question);
    }

    public override void Reset()
    {
        forget();
        Initialized = isAsking = false;
    }

    /// <summary>Now it is known how the run stands, or that there is none.</summary>
    protected void noteAnswer() => (isAsking, Initialized) = (false, true);

    /// <summary>Only the answer to the question about the run says that there is none. Whatever else was refused, the run goes on.</summary>
    protected void handleError()
    {
        if (isAsking)
        {
            end();
        }
        else
        {
            Request();
        }
    }

    protected void end()
    {
        forget();
        noteAnswer();
    }

    protected virtual void forget()
    {
        AvatarData.Reset();
        State = EventStatus.Initial;
    }
}
