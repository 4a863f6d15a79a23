using vrk.engine.drawing;

namespace vantrel.deckEditor.hand;

/// <summary>Says how many hands the player has put back.</summary>
public sealed class SampleDiscardedLabel : SampleHandSubscriber
{
    [Authored]
    private string token = "deckEdit.sampleHand.discardLabel";

    protected override void render() => this.GetComponentOrThrow<Text>().Value = model.DiscardedCount == 0 ? "" : L.LT(token, model.DiscardedCount);
}
