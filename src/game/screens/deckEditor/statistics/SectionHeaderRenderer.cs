using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.deckEditor.statistics;

/// <summary>Names the kind whose cards come next, with how many there are.</summary>
public sealed class SectionHeaderRenderer : Subscriber<DeckSectionHeader>
{
    [Authored]
    private Text title = null!;

    [Authored]
    private Text count = null!;

    protected override void modelChanged() => (title.Value, count.Value) = (Model!.Name, Model.Count.ToString(CultureInfo.CurrentCulture));
}
