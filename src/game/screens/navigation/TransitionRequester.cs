using System.Collections;
using vantrel.context;
using vrk.engine.animation;

namespace vantrel.navigation;

/// <summary>For screens that an animator ends: it gets the trigger once the player may leave.</summary>
public sealed class TransitionRequester : Component
{
    /// <summary>The context of a <see cref="ContextInterruptableCommand"/> that ends with the screen; empty for none.</summary>
    [Authored]
    private string optionalContextToInterrupt = "";

    public void RequestTransition(string transitionName) => CommandUtil.Execute(requestTransition(transitionName));

    private IEnumerator requestTransition(string transitionName)
    {
        var endorsement = new EndorseSceneTransition();
        yield return endorsement;

        if (!endorsement.Status.Succeeded)
        {
            Log.Info("Scene change request denied.");
            yield break;
        }

        if (optionalContextToInterrupt.Length > 0)
        {
            var running = ContextObjectUtil.GetContextObjectByComponent<InterruptableContext>(optionalContextToInterrupt)
                ?? throw new InvalidOperationException($"Nothing that can be interrupted runs under the name {optionalContextToInterrupt}.");
            running.Interruptable.Interrupt();
        }

        this.GetComponentOrThrow<Animator>().SetTrigger(transitionName);
    }
}
