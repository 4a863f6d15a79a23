using vantrel.store.purchases;
using vrk.engine.animation;

namespace vantrel.store.stall;

/// <summary>Something on the counter. It stands out while it is the chosen one.</summary>
public sealed class StallItem : Subscriber<ProductData>
{
    private Animator animator = null!;
    private ConfirmPurchaseDialog chosen = null!;

    protected override void start()
    {
        animator = this.GetComponentOrThrow<Animator>();
        chosen = Finder.FindOrThrow<ConfirmPurchaseDialog>();
    }

    protected override void update() => animator.SetBool("Chosen", Data is not null && chosen.Chosen == Data);
}
