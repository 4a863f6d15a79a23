/*
 * Puts the set's display text into its object's Text, which must exist.
 */
using vrk.engine.drawing;

namespace vantrel.collection.sources;

public sealed class CardSourceName : Subscriber<CardSourceData>
{
    protected override void modelChanged() => this.GetComponentOrThrow<Text>().Value = Model!.DisplayText;
}
