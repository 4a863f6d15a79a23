using vrk.core.ui.layout;

namespace vantrel.scenes;

/// <summary>Deals a card to each of its places at once, so that one sees how they make room.</summary>
public sealed class CardDealer : Component
{
    private readonly List<List<SceneObject>> dealt = [];

    [Authored]
    private LayoutItemPositioner[] places = [];

    /// <summary>What a card is at each of the places.</summary>
    [Authored]
    private SceneObject[] cards = [];

    [Authored]
    private ContextAndDepthArcLayoutArea carousel = null!;

    /// <summary>How many there are at first.</summary>
    [Authored]
    private int count = 5;

    public void Deal()
    {
        for (var i = 0; i < places.Length; i++)
        {
            var card = cards[i].Copy();
            var sample = card.GetComponentInChildren<SampleCard>()!;
            sample.Cost = dealt[i].Count + 1;
            sample.Image = $"unit/fire/{dealt[i].Count}";
            sample.Show();
            dealt[i].Add(card);
            places[i].SetItems(dealt[i]);
        }
    }

    public void Turn(int steps) => carousel.SelectedIndex += steps;

    protected override void OnStarted()
    {
        foreach (var _ in places)
        {
            dealt.Add([]);
        }

        for (var i = 0; i < count; i++)
        {
            Deal();
        }

        Turn(count / 2);
    }
}
