using System.Collections.Immutable;

namespace vrk.core.rendering;

/// <summary>
/// Decides once per frame what is shown where. It asks all requesters, from the lowest layer to the highest and within a layer
/// in the order in which they came, to write into one map: an item that isn't in it, or not to be shown, has no view in this
/// frame. The provider beside this component then makes, moves and removes the views.
/// </summary>
public sealed class RendererManager : Component
{
    private readonly Dictionary<DataComposition, VisibilityConfiguration> cards = [];
    private readonly HashSet<IRenderRequester> failing = [];

    /// <summary>In the order in which they are asked. Replaced at each change, so that requesters can come and go while they are asked.</summary>
    private ImmutableArray<(int Layer, IRenderRequester Requester)> requesters = [];
    private bool gettingCards;

    public IRenderProvider PrefabProvider { get; private set; } = null!;

    public IConfigurationFactory ConfigFactory { get; private set; } = null!;

    /// <summary>A requester's layer must not change while it is registered.</summary>
    public void Register(IRenderRequester requester)
    {
        ArgumentNullException.ThrowIfNull(requester);

        if (indexOf(requester) >= 0)
        {
            Log.Warning("Area registered twice!", requester as Component);
            return;
        }

        var layer = requester.Layer;
        var index = requesters.Length;

        while (index > 0 && requesters[index - 1].Layer > layer)
        {
            index--;
        }

        requesters = requesters.Insert(index, (layer, requester));
    }

    public void Unregister(IRenderRequester requester)
    {
        ArgumentNullException.ThrowIfNull(requester);

        if (indexOf(requester) is >= 0 and var index)
        {
            requesters = requesters.RemoveAt(index);
            failing.Remove(requester);
        }
    }

    /// <summary>
    /// Finds out where everything would be if there were no higher layers. The map and all in it hold only until anybody calls
    /// this again, which also happens in every frame: copy the places that you need.
    /// </summary>
    public Dictionary<DataComposition, VisibilityConfiguration> GetCards(int maxLayer)
    {
        if (gettingCards)
        {
            throw new InvalidOperationException("GetCards may not be called during a getCards!");
        }

        gettingCards = true;

        try
        {
            cards.Clear();
            ConfigFactory.PrimeConfigurations();

            foreach (var (layer, requester) in requesters)
            {
                if (layer > maxLayer)
                {
                    break;
                }

                ask(requester);
            }
        }
        finally
        {
            gettingCards = false;
        }

        return cards;
    }

    protected override void OnCreated()
    {
        ConfigFactory = this.GetMonoInterfaceOrThrow<IConfigurationFactory>();
        PrefabProvider = this.GetMonoInterfaceOrThrow<IRenderProvider>();
    }

    protected override void OnLateFrame()
    {
        var shown = GetCards(int.MaxValue);

        // A view that comes now must not ask where things are: the answer would replace the map that is being applied.
        gettingCards = true;

        try
        {
            PrefabProvider.ApplyDataToRenderers(shown);
        }
        finally
        {
            gettingCards = false;
        }
    }

    /// <summary>One that fails must not keep the others from being shown. The log hears of it once, until it has worked again.</summary>
    private void ask(IRenderRequester requester)
    {
        try
        {
            requester.UpdateCards(cards);
            failing.Remove(requester);
        }
        catch (Exception failure)
        {
            if (failing.Add(requester))
            {
                Log.Exception(failure, requester as Component);
            }
        }
    }

    private int indexOf(IRenderRequester requester)
    {
        for (var i = 0; i < requesters.Length; i++)
        {
            if (ReferenceEquals(requesters[i].Requester, requester))
            {
                return i;
            }
        }

        return -1;
    }
}
