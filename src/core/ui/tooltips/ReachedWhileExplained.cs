using vrk.engine.ui;

namespace vrk.core.ui.tooltips;

/// <summary>Lets keys come to the control on its object only while there is something to read: some words come later, or never.</summary>
public sealed class ReachedWhileExplained : Component
{
    private Selectable control = null!;

    protected override void OnCreated() => control = this.GetComponentOrThrow<Selectable>();

    protected override void OnFrame() =>
        control.Enabled = !Object.TryGetComponent<StringTooltipSource>(out var words) || words.TooltipString.Length > 0;
}
