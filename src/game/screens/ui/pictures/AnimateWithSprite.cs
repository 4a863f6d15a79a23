using vantrel.data;
using vrk.engine.animation;

namespace vantrel.ui.pictures;

/// <summary>Has the animator on its object begin once the picture is there.</summary>
public sealed class AnimateWithSprite : VersionedSubscriber<SpriteLookup>
{
    [Authored]
    private string animatorProperty = "";

    protected override void start() => set(false);

    protected override void dirtyUpdate()
    {
        if (Model!.Image.Exists())
        {
            set(true);
        }
    }

    private void set(bool isThere) => this.GetComponentOrThrow<Animator>().SetBool(animatorProperty, isThere);
}
