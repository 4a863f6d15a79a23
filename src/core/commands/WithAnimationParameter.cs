/*
 * Runs the operation in its own steps between two writes to the animator, then takes over its
 * status.
 */
using System.Collections;
using vrk.core.errors;
using vrk.engine.animation;

namespace vrk.core.commands;

/// <summary>Sets a parameter of an animator while an operation runs, and to the opposite afterwards.</summary>
public class WithAnimationParameter<T>(T command, Animator animator, string parameter, bool state) : Command, IFailable
    where T : IEnumerator
{
    public T Command { get; } = command;

    public virtual ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        animator.SetBool(parameter, state);

        try
        {
            foreach (var step in Command)
            {
                yield return step;
            }
        }
        finally
        {
            if (animator.Exists())
            {
                // Writes the negation of state, not the earlier value: with state true it ends
                // false, even if it was true before.
                animator.SetBool(parameter, !state);
            }
        }

        // Not reached if the operation throws or is given up, so Status then keeps its initial
        // value.
        Status = Command is IFailable failable ? failable.Status : ErrorInfo.NONE;
    }
}
