using vrk.engine.ui;

namespace vrk.core.switchboard;

/// <summary>Lets the control on its object be used only while the feature is on.</summary>
public sealed class DisableFeatureButton : FeatureBehaviour
{
    private Selectable button = null!;

    protected override void start() => button = this.GetComponentOrThrow<Selectable>();

    protected override void dirtyUpdate() => button.Interactable = !Bulwarked;
}
