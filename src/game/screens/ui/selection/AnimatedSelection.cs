using vrk.core.data;
using vrk.engine.animation;

namespace vantrel.ui.selection;

/// <summary>Keeps a parameter of its animator on while its row is the selected one.</summary>
public sealed class AnimatedSelection : SelectionView<SelectedData>
{
    [Authored]
    private string parameterName = "Selected";

    protected override void show(bool isSelected) => this.GetComponentOrThrow<Animator>().SetBool(parameterName, isSelected);
}
