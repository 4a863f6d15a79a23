namespace vrk.core.commands;

/// <summary>Lets a step-wise task wait until all the commands have completed: <c>yield return new UntilCompleted(load);</c></summary>
public class UntilCompleted(params IEnumerable<Command> commands) : Pause
{
    public bool keepWaiting => !IsOver;

    public override bool IsOver
    {
        get
        {
            foreach (var command in commands)
            {
                if (!command.Completed)
                {
                    return false;
                }
            }

            return true;
        }
    }
}
