using vantrel.profile;
using vrk.engine.drawing;

namespace vantrel.cards.render;

/// <summary>Gives the frame of a player's picture the colours of that. A premium one has a crest.</summary>
public sealed class AvatarFrameRenderer : VersionedSubscriber<AvatarData>
{
    [Authored]
    private Gradient band = null!;

    [Authored]
    private Icon? crest;

    protected override void dirtyUpdate()
    {
        band.Colors = CardLook.Frame(CardLook.ColorsOf(Model!.AvatarColors));

        if (crest.Exists())
        {
            crest.Symbol = Model.PlayerEntityAvatarIsPremium ? "crest" : "";
        }
    }
}
