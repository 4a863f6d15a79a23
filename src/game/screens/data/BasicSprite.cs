using vrk.engine.drawing;

namespace vantrel.data;

/// <summary>A picture that is given as it is shown.</summary>
public sealed class BasicSprite(Picture? spriteImage) : SpriteLookup
{
    private Picture? spriteImage = spriteImage;

    public void SetImage(Picture? picture)
    {
        spriteImage = picture;
        markDirty();
    }

    protected override Picture? image() => spriteImage;
}
