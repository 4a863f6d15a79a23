using System.Collections;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.flow;

/// <summary>Takes what the server has told of the current game, as soon as its turn comes. It sits beside the queue that shows it.</summary>
public sealed class MatchMessageConsumer : Component
{
    private MatchCommandQueue commandQueue = null!;
    private StepTask? processing;

    protected override void OnCreated() => commandQueue = this.GetComponentForced<MatchCommandQueue>();

    protected override void OnFrame()
    {
        if (processing is null or { IsEnded: true } && Finder.TryFind(out CurrentMatch? match) && match.GameID is { } game && isOn(match, game))
        {
            processing = StartTask(processQueue(match, game));
        }
    }

    /// <summary>Whether the player still is in that game.</summary>
    private static bool isOn(CurrentMatch match, GameID game) => match.Exists() && match.GameID == game && match.InMatch && !match.Resigned;

    private IEnumerator processQueue(CurrentMatch match, GameID game)
    {
        try
        {
            var queues = MatchQueues.Find();
            Zuzizuda? dispatcher = null;

            while (isOn(match, game))
            {
                dispatcher ??= queues.GetSelectionTimeline is { } timeline
                    ? new Zuzizuda(new SequenceQueue(commandQueue), new SequenceAwareSelectionQueue(timeline))
                    : null;

                while (dispatcher?.Advance() == true && isOn(match, game) && queues.Dequeue(game) is { } message)
                {
                    dispatcher.Enqueue(message);
                }

                yield return null;
            }
        }
        finally
        {
            commandQueue.Clear();
        }
    }
}
