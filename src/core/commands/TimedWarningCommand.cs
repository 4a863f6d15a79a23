using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>
/// Runs a command on the executor, and logs a message once if it takes longer than a span of real time. It ends as the command
/// does.
/// </summary>
public class TimedWarningCommand(Command command, float warnAfter, string message, bool asError) : Command, IFailable
{
    public ErrorInfo Status => command.Outcome;

    protected override IEnumerator execute()
    {
        var start = Time.Unscaled;
        var warned = false;
        var task = CommandUtil.Execute(command);

        try
        {
            while (!command.Completed)
            {
                if (!warned && (float)(Time.Unscaled - start) >= warnAfter)
                {
                    warned = true;
                    Log.Write(asError ? LogLevel.Error : LogLevel.Warning, message);
                }

                yield return null;
            }
        }
        finally
        {
            task.Stop();
        }
    }
}
