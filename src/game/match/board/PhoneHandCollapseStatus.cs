using vrk.engine.animation;

namespace vantrel.match.board;

/// <summary>Knows whether the hand is lowered, as on phones while the player has to do with the board alone.</summary>
public sealed class PhoneHandCollapseStatus : Component
{
    [Authored]
    private Animator animator = null!;

    [Authored]
    private string parameterName = "Collapsed";

    public bool IsHandCollapsed
    {
        get => animator.GetBool(parameterName);
        private set => animator.SetBool(parameterName, value);
    }

    public void Event_Collapse() => IsHandCollapsed = true;

    public void Event_Expand() => IsHandCollapsed = false;
}
