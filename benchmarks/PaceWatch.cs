using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.flow;
using vantrel.match.state;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;

namespace vantrel.benchmarks;

/// <summary>Notes how long a player looks on, by the game's clock.</summary>
internal sealed class PaceWatch : Component
{
    private readonly Dictionary<SelectionMessage, int> arrivals = [];
    private SelectionMessage? question;
    private int frame;
    private double shown;
    private bool hasPlayed;
    private bool hasFought;

    /// <summary>What is shown of each of the opponent's turns, in seconds: without their thinking, and without the player's answers.</summary>
    public List<double> TheirTurns { get; } = [];

    /// <summary>How many frames after its arrival the player is asked what they do next.</summary>
    public List<int> NextQuestions { get; } = [];

    protected override void OnStarted() => SessionProvider.Find().AddListener<SequenceMessage>(note);

    protected override void OnLateFrame()
    {
        frame++;

        if (MatchQueues.Find().GetSelectionTimeline is not { Initialized: true } actual || !Finder.TryFind(out AnimationMatchData? match) || !match.Initialized)
        {
            return;
        }

        if (match.ActivePlayer.Value == actual.Player2)
        {
            shown += Finder.FindOrThrow<MatchCommandQueue>().Active ? Time.Delta : 0;
            hasPlayed = false;
        }
        else if (shown > 0)
        {
            TheirTurns.Add(shown);
            shown = 0;
        }

        if (Selection.Get().OfferMessage is var asked && asked != question)
        {
            question = asked;
            noteQuestion(isMain: actual.CurrentPhase == Phases.MainPhase && actual.ActivePlayer == actual.Player1);
        }
    }

    private void note(SequenceMessage message)
    {
        switch (message.Msg)
        {
            case AttributeModified { Attribute: { } attribute } when attribute.Name == VantrelAttributes.Phase.Key:
                // A fight has to be seen first.
                hasFought = true;
                break;
            case SelectionMessage told:
                if (!hasFought)
                {
                    arrivals[told] = frame;
                }

                hasFought = false;
                break;
        }
    }

    private void noteQuestion(bool isMain)
    {
        if (question is null || !isMain)
        {
            return;
        }

        // What the opponent has answered has to be seen first.
        if (hasPlayed
            && (question as ISelectionParams)?.Params.GetValueOrDefault("AnimationBlocked") is not true
            && arrivals.TryGetValue(question, out var arrival))
        {
            NextQuestions.Add(frame - arrival);
        }

        hasPlayed = true;
    }
}
