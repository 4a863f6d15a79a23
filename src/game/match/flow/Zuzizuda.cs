using vrk.core.match.messages;

namespace vantrel.match.flow;

/// <summary>
/// Gives each message of a game to both copies of the match: first to the one that the player sees, then to the one on which their choices
/// rest. In between they may have to see something, so that they aren't asked about what they don't know yet.
/// </summary>
public sealed class Zuzizuda(SequenceQueue shown, SequenceAwareSelectionQueue actual)
{
    private const string stateSequence = "SerializedGameStateSequence";

    private readonly Action<IGameMessage> show = shown.Enqueue;
    private readonly Action<IGameMessage> follow = actual.Enqueue;
    private IGameMessage? halfway;

    /// <summary>Whether the game's state has come. Without it, nothing that is told makes sense.</summary>
    public bool Initialized { get; private set; }

    /// <summary>Goes on with the last message, if it can.</summary>
    /// <returns>Whether there is room for the next one.</returns>
    public bool Advance()
    {
        if (halfway is { } message)
        {
            if (shown.Blocking)
            {
                return false;
            }

            halfway = null;
            attempt(follow, message);
        }

        return !actual.Blocking;
    }

    /// <summary>Takes a message, when there is room for it.</summary>
    public void Enqueue(IGameMessage message)
    {
        if (passes(message))
        {
            attempt(show, message);
            halfway = message;
        }
    }

    /// <summary>A message that makes no sense is dropped, and the match goes on without it.</summary>
    private static void attempt(Action<IGameMessage> queue, IGameMessage message)
    {
        try
        {
            queue(message);
        }
        catch (Exception failure)
        {
            Log.Error($"A message of the match could not be used: {message}");
            Log.Exception(failure);
        }
    }

    private bool passes(IGameMessage message)
    {
        if (Initialized)
        {
            return true;
        }

        switch (message)
        {
            case SequenceMessage { Msg: StartSequence { Name: stateSequence } }: return true;
            case SequenceMessage { Msg: SerializedGameState }: return Initialized = true;
            case SequenceMessage { Msg: var told }:
                Log.Error($"Zuzizuda is not initialized: Skipping {told?.GetType()}");
                return false;
            default:
                Log.Error($"Recieved a non-SequenceMessage GameMessage while Zuzizuda is not initialized: Skipping {message.GetType()}");
                return false;
        }
    }
}
