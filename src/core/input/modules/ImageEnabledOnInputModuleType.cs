using vrk.engine.drawing;

namespace vrk.core.input.modules;

/// <summary>Shows the picture on its object only while one kind of devices is used.</summary>
public sealed class ImageEnabledOnInputModuleType : InputModuleTypeView
{
    protected override void show(bool isUsed) => this.GetComponentOrThrow<Visual>().Enabled = isUsed;
}
