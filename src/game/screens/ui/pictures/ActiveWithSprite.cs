using vantrel.data;

namespace vantrel.ui.pictures;

/// <summary>Shows an object while its data has a picture, or while it has none.</summary>
public sealed class ActiveWithSprite : VersionedSubscriber<SpriteLookup>
{
    [Authored]
    private bool enabledWith = true;

    [Authored]
    private SceneObject toEnable = null!;

    protected override void dirtyUpdate() => toEnable.SetActive(Model!.Image.Exists() == enabledWith);
}
