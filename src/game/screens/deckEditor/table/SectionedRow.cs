using System.Collections;
using vantrel.deckEditor.statistics;
using vrk.engine.ui;

namespace vantrel.deckEditor.table;

/// <summary>A row of a list in which cards stand by kind: it shows a card, or the name of the kind that begins there.</summary>
public sealed class SectionedRow : Subscriber
{
    [Authored]
    private SubscriptionProvider card = null!;

    [Authored]
    private SceneObject header = null!;

    protected override void dataChanged()
    {
        var isHeader = Data!.Has<DeckSectionHeader>();

        if (isHeader && EventSystem.Current is var events && events.Exists() && events.Selected == card.Object)
        {
            StartTask(goOn());
        }

        header.SetActive(isHeader);
        card.Object.SetActive(!isHeader);

        if (!isHeader)
        {
            card.Data = Data;
        }
    }

    /// <summary>Whoever has come here by keys goes on with the first card of the kind, once its row is there.</summary>
    private IEnumerator goOn()
    {
        yield return null;
        var (rows, place) = (Transform.Parent!, Transform.SiblingIndex + 1);

        if (place < rows.ChildCount && rows.GetChild(place).Object.GetComponentInChildren<Button>() is var next && next.Exists())
        {
            next.Select();
        }
    }
}
