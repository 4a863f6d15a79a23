using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.archetypes;

namespace vantrel.store.purchases;

/// <summary>
/// Sells the player gems that they lack for something, and then leads them back to that, unless they have gone elsewhere meanwhile or would rather
/// stay. A match that begins ends it.
/// </summary>
/// <param name="returnState">Leads back; null where they still see it.</param>
/// <inheritdoc cref="TakeGems"/>
public sealed class PurchaseExternalProductWithRestoreState(ArchetypeID heapID, int missing, Command? returnState, VantrelModalScope scope)
    : InterruptableScreenFlowCommand
{
    protected override IEnumerator innerExecute()
    {
        var (screen, gems) = (VtrScenesUtil.GetCurrentVtrScene(), new TakeGems(heapID, missing, scope));
        yield return gems;

        // The server can take its time.
        if (gems.Succeeded && returnState is not null && VtrScenesUtil.IsStayingAt(screen))
        {
            yield return new EndorseSceneTransition().ThenMaybe(returnState);
        }
    }
}
