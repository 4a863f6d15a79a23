using vrk.engine.animation;

namespace vantrel.animation;

/// <summary>Has the board answer when all of some things have happened in a match, in whatever order.</summary>
public sealed class PlaymatAnimationTrigger : Component
{
    private readonly HashSet<string> eventsReceived = [];

    [Authored]
    private List<string> eventNames = [];

    [Authored]
    private Animator? animator;

    [Authored]
    private string animatorBooleanName = "";

    public void ReceiveEvent(string eventName)
    {
        if (eventNames.Contains(eventName) && eventsReceived.Add(eventName) && eventsReceived.Count == eventNames.Count && animator.Exists())
        {
            animator.SetBool(animatorBooleanName, true);
        }
    }
}

/// <summary>Tells the board of one of them. Clips and events call it.</summary>
public sealed class EmitPlaymatAnimationEvent : Component
{
    [Authored]
    private string eventName = "";

    public void Emit()
    {
        if (Finder.TryFind(out PlaymatAnimationTrigger? board))
        {
            board.ReceiveEvent(eventName);
        }
    }
}
