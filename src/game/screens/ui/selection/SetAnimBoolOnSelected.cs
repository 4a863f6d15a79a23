using vrk.core.data;
using vrk.engine.animation;

namespace vantrel.ui.selection;

/// <summary>Sets a parameter of its animator each time the selection changes.</summary>
public class SetAnimBoolOnSelected : VersionedSubscriber<SelectedData>
{
    [Authored]
    private string boolName = "Expand";

    [Authored]
    private bool changedValue;

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Animator>().SetBool(boolName, changedValue);
}
