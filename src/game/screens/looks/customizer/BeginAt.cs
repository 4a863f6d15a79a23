using vrk.engine.ui;

namespace vantrel.looks.customizer;

/// <summary>Begins with one of several tabs.</summary>
public sealed class BeginAt : Component
{
    [Authored]
    private Toggle toggle = null!;

    protected override void OnStarted() => toggle.IsOn = true;
}
