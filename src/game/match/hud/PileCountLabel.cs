using vantrel.cards.archetypes;
using vantrel.ui.values;
using vrk.core.match;

namespace vantrel.match.hud;

/// <summary>Shows how many cards a pile holds, and nothing where there are none.</summary>
public sealed class PileCountLabel : TextRenderer<EntityComponent>
{
    /// <summary>What goes with the number.</summary>
    [Authored]
    private SceneObject frame = null!;

    protected override ulong version => base.version + Model!.GetAttribute(VantrelAttributes.NumChildren).Version;

    protected override void dirtyUpdate()
    {
        var count = EntityUtil.CountCards(Model!);
        setText(count > 0 ? StringUtil.IntToString(count) : "");
        frame.SetActive(count > 0);
    }
}
