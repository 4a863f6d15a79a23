using vantrel.match.emotes;
using vantrel.profile;
using vantrel.ui.values;

namespace vantrel.looks;

/// <summary>What the person on a portrait says, who can also be heard.</summary>
public sealed class AvatarSpecialEmoteRenderer : TextRenderer<AvatarData>
{
    [Authored]
    private VantrelEmoteProcessor speaker = null!;

    public void Event_Say() => speaker.HandlePreviewEmote(Model?.SpecialEmote);

    protected override void dirtyUpdate() => setText(Model!.SpecialEmote is { Length: > 0 } saying ? L.LT(saying) : "");
}
