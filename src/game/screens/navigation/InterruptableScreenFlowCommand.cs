using System.Collections;
using vantrel.context;
using vantrel.landing;

namespace vantrel.navigation;

/// <summary>Leads the player over one or several screens, until something more urgent comes, such as a match that begins.</summary>
public abstract class InterruptableScreenFlowCommand : Command, IInterruptable
{
    private InterruptableCommand? innerInterruptable;

    public virtual bool Interrupted { get; private set; }

    /// <summary>Ends all that lead the player anywhere, or are about to.</summary>
    public static void InterruptAll()
    {
        foreach (var flow in CommandRegistry.GetPendingCommands()
            .Concat(CommandRegistry.GetRunningCommands())
            .OfType<InterruptableScreenFlowCommand>()
            .ToArray())
        {
            flow.Interrupt();
        }
    }

    /// <summary>Ends the command at once, or at its first step if it has not begun. What the player hasn't seen yet waits for them at home.</summary>
    public virtual void Interrupt()
    {
        innerInterruptable?.Interrupt();
        cleanupOnInterrupt();
        Interrupted = true;

        if (Finder.TryFind(out Homecoming? home))
        {
            home.ShowUnseen();
        }
    }

    protected override IEnumerator execute()
    {
        if (Interrupted)
        {
            yield break;
        }

        innerInterruptable = innerExecute().WithInterrupt();

        foreach (var step in innerInterruptable)
        {
            yield return step;
        }
    }

    protected abstract IEnumerator innerExecute();

    /// <summary>
    /// Waits until the player has seen what the screen shows. They may go elsewhere instead, as into a friend's match: then they see it another time.
    /// </summary>
    protected IEnumerator waitUntilSeen(VtrScenes screen, PlayerAcknowledgementState state)
    {
        do
        {
            if (VtrScenesUtil.GetCurrentVtrScene() != screen)
            {
                Interrupt();
            }

            yield return null;
        }
        while (!state.Acknowledged);
    }

    protected virtual void cleanupOnInterrupt()
    {
    }
}
