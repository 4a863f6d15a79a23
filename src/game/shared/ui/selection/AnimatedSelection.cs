/*
 * Compares the row's own data on each update with the selection kept in the parent provider's
 * data, and passes the result to the animator as a bool.
 */
using vrk.core.data;
using vrk.engine.animation;

namespace vantrel.ui.selection;

/// <summary>Keeps a parameter of its animator on while its row is the selected one.</summary>
public class AnimatedSelection : Subscriber
{
    [Authored]
    private string parameterName = "Selected";

    private SubscriptionProvider parentProvider = null!;
    private DataComposition? parentData;
    private SelectedData? selectedData;
    private Animator animator = null!;
    private int selectedHash;

    protected override void start()
    {
        parentProvider = SubscriptionProvider.GetParentProvider(this);
        animator = this.GetComponentOrThrow<Animator>();
        // Hashed once, so a later change of the name has no effect.
        selectedHash = Animator.HashOf(parameterName);
    }

    protected override void update()
    {
        // The selection component is looked up again only when the parent gets another data
        // object.
        if (parentProvider.Data != parentData)
        {
            parentData = parentProvider.Data;
            selectedData = parentData?.TryGetOne<SelectedData>();
        }

        // Off as well when the parent has no data or no selection component.
        animator.SetBool(selectedHash, selectedData is not null && selectedData.Selected == Data);
    }
}
