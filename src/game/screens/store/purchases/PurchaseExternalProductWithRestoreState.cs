using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.archetypes;

namespace vantrel.store.purchases;

/// <summary>Sells the player gems that they lack for something, and then leads them back to that. A match that begins meanwhile ends it.</summary>
/// <param name="returnState">Leads back.</param>
/// <inheritdoc cref="TakeGems"/>
public sealed class PurchaseExternalProductWithRestoreState(ArchetypeID heapID, int missing, Command returnState, VantrelModalScope scope)
    : InterruptableScreenFlowCommand
{
    protected override IEnumerator innerExecute()
    {
        var gems = new TakeGems(heapID, missing, scope);
        yield return gems;

        if (gems.Succeeded)
        {
            yield return returnState;
        }
    }
}
