using vrk.engine.drawing;

namespace vantrel.ui.texts;

/// <summary>Empties the text on its object when that goes out of sight, so that nothing old shows when it comes back.</summary>
public sealed class ClearLabelOnDisable : Component
{
    protected override void OnDisabled() => this.GetComponentOrThrow<Text>().Value = "";
}
