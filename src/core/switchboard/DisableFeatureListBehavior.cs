using vrk.engine.ui;

namespace vrk.core.switchboard;

/// <summary>Locks the control on its object while all of some features are closed.</summary>
public class DisableFeatureListBehavior : VersionedView<FeatureSwitchboard>
{
    [Authored]
    private string[] Features = [];

    /// <summary>Shown while the control is locked.</summary>
    [Authored]
    private SceneObject lockout = null!;

    private string[] loweredFeatures = [];
    private Selectable button = null!;

    public bool FeatureEnabled => Array.Exists(loweredFeatures, Model!.GetStatus) && featureEnabled;

    /// <summary>What else must hold.</summary>
    protected virtual bool featureEnabled => true;

    protected override void OnStarted()
    {
        base.OnStarted();
        start();
        button = this.GetComponentOrThrow<Selectable>();
        loweredFeatures = Array.ConvertAll(Features, FeatureSwitchboard.NameOf);
        Model = Finder.FindOrThrow<FeatureSwitchboard>();
    }

    protected virtual void start()
    {
    }

    protected override void dirtyUpdate()
    {
        var isOpen = FeatureEnabled;
        button.Interactable = isOpen;
        lockout.SetActive(!isOpen);
    }
}
