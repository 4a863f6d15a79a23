using vantrel.match.state;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.match.combat;

/// <summary>Shows that one of a player's attackers has called: the next unit of this player will be stronger.</summary>
public sealed class WarcryAnimator : Component
{
    private static readonly int amountParameter = Animator.HashOf("WarcryAmount");
    private static readonly int trigger = Animator.HashOf("Warcry");

    /// <summary>Makes what bursts out each time.</summary>
    [Authored("warcryInstantiator")]
    private TriggeredInstantiator WarcryInstantiator = null!;

    /// <summary>Says what the unit will get.</summary>
    [Authored]
    private Text text = null!;

    [Authored]
    public Player Player { get; private set; }

    /// <summary>Whether the match waits. The animator's clip ends that.</summary>
    public bool Blocking { get; private set; }

    public void AnimateWarcry(int amount)
    {
        WarcryInstantiator.Instantiate();
        text.Value = L.LT("match.warcry", amount);
        var animator = Object.GetComponent<Animator>()!;
        animator.SetInteger(amountParameter, amount);
        animator.SetTrigger(trigger);
        Blocking = true;
    }

    public void Event_WarcryComplete() => Blocking = false;
}
