using System.Collections;
using vrk.core.input.contexts;
using vrk.engine.ui;

namespace vrk.core.commands;

/// <summary>Keeps the player's input from everything else while a command runs.</summary>
public class WithBlockingInputContext(Command innerCommand) : Command
{
    public readonly InputContext BlockingContext = new(suppressGlobalInput: true, layer: int.MaxValue);

    public WithBlockingInputContext(IEnumerator innerCommand)
        : this(innerCommand.AsCommand())
    {
    }

    protected override IEnumerator execute()
    {
        var manager = findManager();

        if (manager.Exists())
        {
            manager.AddContext(BlockingContext);
        }

        try
        {
            foreach (var step in innerCommand)
            {
                yield return step;
            }
        }
        finally
        {
            if (manager.Exists())
            {
                manager.RemoveContext(BlockingContext);
            }
        }
    }

    /// <summary>Between scenes there is no event system, and no input to block.</summary>
    private static InputContextManager? findManager()
    {
        var events = EventSystem.Current;
        return events.Exists() ? events.GetComponentOrThrow<InputContextManager>() : null;
    }
}
