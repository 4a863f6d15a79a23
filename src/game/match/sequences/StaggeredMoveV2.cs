using System.Collections;

namespace vantrel.match.sequences;

/// <summary>
/// Starts commands one after the other, each a little later than the one before, or when that is over already. It ends with the last
/// of them, and takes all along if it is given up.
/// </summary>
/// <param name="sequence">The commands. More may come while it runs.</param>
/// <param name="delay">How much later, in seconds.</param>
public sealed class StaggeredMoveV2(IReadOnlyList<Command> sequence, float delay = StaggeredMoveV2.DEFAULT_STAGGER_DELAY) : Command
{
    public const float DEFAULT_STAGGER_DELAY = 0.1f;

    protected override IEnumerator execute()
    {
        var running = new List<StepTask>(sequence.Count);

        try
        {
            for (var i = 0; i < sequence.Count; i++)
            {
                var task = CommandUtil.Execute(sequence[i]);
                running.Add(task);

                for (var end = Time.Now + delay; !task.IsEnded && end > Time.Now;)
                {
                    yield return null;
                }
            }

            foreach (var task in running)
            {
                while (!task.IsEnded)
                {
                    yield return null;
                }
            }
        }
        finally
        {
            running.ForEach(static task => task.Stop());
        }
    }
}
