using System.Collections;

namespace vrk.core.commands.higherOrder;

/// <summary>Step-wise operations that make commands again and again.</summary>
public static class HigherOrder
{
    /// <summary>
    /// Runs one new command after another, without end. Each must wait for something: if they all finish in their first
    /// step, so does no frame.
    /// </summary>
    public static IEnumerator Repeat(Func<Command> generator)
    {
        while (true)
        {
            foreach (var step in generator())
            {
                yield return step;
            }
        }
    }
}
