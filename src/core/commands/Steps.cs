using System.Collections;

namespace vrk.core.commands;

public static class Steps
{
    /// <summary>
    /// Lets a command run another operation in its own steps: <c>foreach (var step in operation) yield return step;</c>
    /// Unlike one that is produced, the operation's exceptions reach the command. It is disposed however the loop ends.
    /// </summary>
    public static IEnumerator GetEnumerator(this IEnumerator operation) => operation;

    /// <summary>Takes the next step of an operation whose failure must not stop others. It is logged, and ends the operation.</summary>
    public static bool MoveNextOrLog(this IEnumerator operation)
    {
        try
        {
            return operation.MoveNext();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return false;
        }
    }
}
