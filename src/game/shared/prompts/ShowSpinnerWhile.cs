using System.Collections;

namespace vantrel.prompts;

/// <summary>Shows a spinner while some work runs, and ends when both are over.</summary>
/// <param name="work">The work.</param>
/// <param name="scope">Who has to wait for it.</param>
/// <param name="spinner">One with a message; a bare one if there is none.</param>
/// <param name="waitForDisplayed">Whether the work begins only when the player can see the spinner.</param>
public sealed class ShowSpinnerWhile<T>(T work, VantrelModalScope scope, Spinner? spinner = null, bool waitForDisplayed = false) : Command
    where T : IEnumerator
{
    public VantrelModalScope Scope { get; } = scope;

    public Spinner Spinner { get; } = spinner ?? new Spinner();

    public T InnerEnumerator { get; } = work;

    protected override IEnumerator execute()
    {
        var display = new DisplayVantrelPrompt(Scope, Spinner);
        using var steps = new InterruptableCommand(run());

        // However the work ends, nobody waits any longer.
        try
        {
            CommandUtil.Execute(display);

            while (waitForDisplayed && !Spinner.HasDisplayed && !display.Completed)
            {
                yield return null;
            }

            while (Spinner.Step(steps))
            {
                yield return steps.Current;
            }
        }
        finally
        {
            Spinner.Stop();
        }

        while (!display.Completed)
        {
            yield return null;
        }
    }

    /// <summary>If the work fails, that is logged and over.</summary>
    private IEnumerator run()
    {
        yield return InnerEnumerator;
    }
}
