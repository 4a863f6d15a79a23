using System.Numerics;
using vantrel.cards.data;
using vantrel.sound;
using vrk.core.binding.instantiation;
using vrk.core.data;

namespace vantrel.packOpening;

/// <summary>The cards of an opened pack, which land side by side on the plank.</summary>
public sealed class DealtCards : Component
{
    private const float pause = 0.06f;
    private const float flightTime = 0.45f;
    private const float markPause = 0.05f;

    /// <summary>Of a card, with the mark for new ones.</summary>
    [Authored]
    private DealtCard template = null!;

    [Authored]
    private float size = 0.3f;

    /// <summary>From the middle of one card to that of the next, where there is room.</summary>
    [Authored]
    private float step = 164;

    /// <summary>How far above the foot they stand, and from where they come.</summary>
    [Authored]
    private Vector2 heights = new(196, 690);

    private readonly List<DealtCard> cards = [];
    private readonly List<Flight> flights = [];
    private int landed;
    private int marked;
    private float markTime;

    /// <summary>Whether all stand in their places, with their marks.</summary>
    public bool IsOver => landed == flights.Count && marked == cards.Count;

    public void Deal(IReadOnlyList<DataComposition> items)
    {
        Clear();
        var width = ((RectTransform)Transform).Size.X;
        var apart = Math.Min(step, (width - 130) / Math.Max(1, items.Count));

        for (var i = 0; i < items.Count; i++)
        {
            var card = InstantiateUtil.Instantiate(template, Transform, zeroTransform: false);
            card.Show(items[i]);
            card.SetActive(false);
            var rect = (RectTransform)card.Transform;
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f, 0);
            var place = new Vector2((i - ((items.Count - 1) / 2f)) * apart, heights.X);
            cards.Add(card);
            flights.Add(new Flight(rect, new Vector2(0, heights.Y), place, size, i * pause, flightTime));
        }
    }

    /// <summary>Everything is in its place at once.</summary>
    public void Hurry()
    {
        flights.ForEach(static flight => flight.End());
        landed = flights.Count;

        while (marked < cards.Count)
        {
            cards[marked++].Mark();
        }
    }

    public void Clear()
    {
        cards.ForEach(static card => card.Object.Destroy());
        cards.Clear();
        flights.Clear();
        landed = marked = 0;
        markTime = 0;
    }

    protected override void OnFrame()
    {
        if (IsOver)
        {
            return;
        }

        foreach (var flight in flights)
        {
            flight.Advance(Time.Delta);
        }

        while (landed < flights.Count && flights[landed].IsOver)
        {
            landed++;
            CommandUtil.Execute(new PlayAudio("card/draw"));
        }

        if (landed == flights.Count && (markTime += Time.Delta) >= markPause)
        {
            markTime = 0;

            // Those without a mark take no time.
            while (marked < cards.Count && !cards[marked++].Mark())
            {
            }
        }
    }
}
