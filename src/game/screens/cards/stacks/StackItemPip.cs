using vrk.core.ui.lists;
using vrk.engine.animation;

namespace vantrel.cards.stacks;

/// <summary>Shows one copy of a card. What it looks like is its animator's business.</summary>
public sealed class StackItemPip : MonoListItem
{
    /// <summary>Shows on copies that can't be sold.</summary>
    [Authored]
    private SceneObject sellbackLock = null!;

    /// <summary>An animator begins anew when its object comes back into sight.</summary>
    protected override void OnEnabled()
    {
        if (Data is not null)
        {
            dataChanged();
        }
    }

    protected override void dataChanged()
    {
        var pip = (PipData)Data!;
        var anim = GetComponent<Animator>()!;
        anim.SetBool("Owned", pip.Owned);
        anim.SetBool("Available", pip.Available);
        anim.SetBool("ShowUnowned", pip.ShowingUnowned);
        anim.SetBool("Excess", pip.Excess);
        anim.SetBool("Market", pip.Market);
        sellbackLock.SetActive(pip is { SellbackLocked: true, Market: false });
    }
}
