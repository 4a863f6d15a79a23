namespace vrk.core.rendering.animators;

/// <summary>
/// An effect that takes over how some items are shown for as long as it exists. Its clips move one <see cref="RenderRoot"/> for
/// each item, and the modules of that root turn this into what is seen: somewhere between where the item was at the beginning,
/// the way that was drawn, and where the layers below want it now.
/// </summary>
public sealed class RenderAnimator : RenderRequester
{
    private readonly List<DataComposition> compositions = [];
    private readonly List<RenderRoot> roots = [];

    [Authored]
    private int layer;

    public override int Layer => layer;

    /// <summary>The items that it shows, in the order of their roots.</summary>
    public IReadOnlyList<DataComposition> Compositions => compositions;

    /// <summary>Gives each item a root. What there are more of, items or roots, is left as it is.</summary>
    /// <param name="cards">How everything is shown now, see <see cref="RendererManager.GetCards"/>.</param>
    /// <param name="items">Those that the effect is for.</param>
    /// <exception cref="ArgumentException">One of them isn't shown.</exception>
    public void Initialize(Dictionary<DataComposition, VisibilityConfiguration> cards, IEnumerable<DataComposition> items)
    {
        compositions.Clear();
        compositions.AddRange(items);
        roots.Clear();
        Object.GetComponentsInChildren(roots);

        for (var i = 0; i < Math.Min(roots.Count, compositions.Count); i++)
        {
            if (!cards.TryGetValue(compositions[i], out var configuration))
            {
                // The spelling is what log readers look for.
                throw new ArgumentException($"No initital config found for entity: {compositions[i]}");
            }

            roots[i].Begin(configuration);
        }
    }

    public void SelfDestruct() => Object.Destroy();

    protected override void awake() => register();

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        for (var i = 0; i < Math.Min(roots.Count, compositions.Count); i++)
        {
            if (roots[i].Exists())
            {
                roots[i].UpdateCard(compositions[i], getConfig(cards, compositions[i]));
            }
        }
    }
}
