using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>
/// An operation that takes several frames. Subclasses write it as an iterator, whose steps run once per frame or when what
/// they produced is over: a <see cref="Pause"/>, the handle of a task, an asset on its way, another command.
/// <code>
/// protected override IEnumerator execute()
/// {
///     yield return new ShowPrompt("Really?");
///     deck.Delete();
/// }
/// </code>
/// Run it with <see cref="CommandUtil.Execute(Command)"/>, after others with <see cref="CommandUtil.Enqueue(Command)"/>, or
/// as a part of a larger one. Each runs once. Commands can be made on any thread, but run on the main thread.
/// </summary>
public abstract class Command : IEnumerator, IDisposable
{
    private IEnumerator? context;
    private bool stepping;
    private bool givenUp;
    private bool errorAlreadyThrown;

    protected Command() => CommandRegistry.NewCommand(this);

    /// <summary>Whether the first step was taken.</summary>
    public bool Started { get; private set; }

    /// <summary>Whether the command has finished or failed.</summary>
    public bool Completed { get; private set; }

    /// <summary>The exception that ended the command, if one did.</summary>
    internal ErrorInfo Failure { get; private set; }

    /// <summary>How it ended, for those that had it run on the executor, which an exception does not leave.</summary>
    internal ErrorInfo Outcome =>
        Failure.Failed ? Failure
        : Completed && this is IFailable failable ? failable.Status
        : ErrorInfo.NONE;

    /// <summary>What the last step produced.</summary>
    public object? Current
    {
        get
        {
            if (context is null && !errorAlreadyThrown)
            {
                errorAlreadyThrown = true;
                Log.Error("Current was called before MoveNext!");
            }

            return context?.Current;
        }
    }

    /// <summary>Nobody will step it again, whether it has finished or not.</summary>
    internal bool IsOver => Completed || givenUp;

    /// <summary>Takes one step. An exception completes the command and reaches the caller.</summary>
    /// <returns>False once it has finished. It has produced nothing then.</returns>
    public bool MoveNext()
    {
        if (IsOver)
        {
            Completed = true;
            return false;
        }

        stepping = true;

        try
        {
            if (context is null)
            {
                Started = true;
                context = execute();
            }

            Completed = !context.MoveNext();
        }
        catch (Exception failure)
        {
            Completed = true;
            Failure = new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure };
            throw;
        }
        finally
        {
            stepping = false;
        }

        if (givenUp)
        {
            Completed = true;
            Dispose();
        }

        return !Completed;
    }

    /// <summary>
    /// Gives the command up: it takes no further step, and the open finally blocks of its body run, at once or when the
    /// current step returns. Whoever runs a command disposes it, so a finally block is the place for what must always be
    /// put right again. A command that was given up midway does not count as completed unless it is stepped again.
    /// </summary>
    public void Dispose()
    {
        givenUp = true;

        if (!stepping)
        {
            (context as IDisposable)?.Dispose();
        }
    }

    public void Reset() => throw new NotSupportedException("A command runs once.");

    /// <summary>Lets another command run this one in its own steps: <c>foreach (var step in command) yield return step;</c></summary>
    public IEnumerator GetEnumerator() => this;

    /// <summary>Names the command in logs and error reports. Override it where the class says too little.</summary>
    public override string ToString() => GetType().Name;

    /// <summary>Makes the body, in the first step.</summary>
    protected abstract IEnumerator execute();

    /// <summary>Makes the next step end the command without touching its body. Within a step only the step's own outcome counts.</summary>
    protected void MarkCompleted() => Completed = true;
}
