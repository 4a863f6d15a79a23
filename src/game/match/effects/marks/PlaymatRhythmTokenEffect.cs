using vantrel.cards.data;
using vrk.engine.drawing;

namespace vantrel.match.effects.marks;

/// <summary>Says what a unit waits for: that something is attached to it, or that a spell is played.</summary>
public sealed class PlaymatRhythmTokenEffect : VersionedSubscriber<VfxTagsData>
{
    [Authored]
    private Icon sign = null!;

    [Authored]
    private string attachmentSymbol = "";

    [Authored]
    private string spellSymbol = "";

    protected override void dirtyUpdate() => sign.Symbol = Model!.Contains("SpellRhythmMode") ? spellSymbol : attachmentSymbol;
}
