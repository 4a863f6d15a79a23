using System.Collections;
using vantrel.cards.data;
using vantrel.context;
using vantrel.input;
using vantrel.navigation;
using vantrel.notices;
using vantrel.store;
using vantrel.store.purchases;
using vantrel.store.wallet;
using vantrel.tournaments;
using vantrel.tournaments.limited;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.packOpening;

/// <summary>
/// The screen on which packs are opened, one after another: the player tears the foil, the cards land on the counter, and they turn over
/// the best one themselves. Its object is tagged as a service.
/// </summary>
public sealed class OpenPacksController : Component, IGoBackHandler
{
    [Authored]
    private Text header = null!;

    [Authored]
    private PackToTear pack = null!;

    [Authored]
    private DealtCards cards = null!;

    [Authored]
    private BestCard best = null!;

    [Authored]
    private WaitingPacks waiting = null!;

    [Authored]
    private GainedCards gained = null!;

    /// <summary>What stands beside the cards once all are seen.</summary>
    [Authored]
    private SceneObject after = null!;

    /// <summary>Opens the next pack, while there is one.</summary>
    [Authored]
    private SceneObject goOn = null!;

    /// <summary>What the player can do when all are open.</summary>
    [Authored]
    private SceneObject end = null!;

    /// <summary>Takes presses anywhere while something moves.</summary>
    [Authored]
    private SceneObject haste = null!;

    /// <summary>Light on the counter from the first tear to the last card.</summary>
    [Authored]
    private Group light = null!;

    [Authored]
    private SubscriptionProvider another = null!;

    /// <summary>Leads away while packs are left, once one is open.</summary>
    [Authored]
    private SceneObject leave = null!;

    /// <summary>Says how a pack is opened.</summary>
    [Authored]
    private SceneObject hint = null!;

    private ProductData? next;
    private StepTask? opening;

    /// <summary>The last pack, if it was from the player's collection.</summary>
    private OpenPackCommand? own;

    /// <summary>Whose packs they are.</summary>
    public IOpenPackModel Model { get; private set; } = null!;

    private static GoToPackOpening.Visit? visit => ContextObjectUtil.GetContextObjectByComponent<GoToPackOpening.Visit>(GoToPackOpening.ContextName);

    /// <summary>The run whose packs they are, and whose cards aren't for the collection; null for the player's own packs.</summary>
    private static TournamentContext? tournament => ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(GoToPackOpening.ContextName);

    /// <summary>The foil has torn.</summary>
    public void Event_Open()
    {
        if (next is { } product && opening is null or { IsEnded: true })
        {
            opening = StartTask(open(product));
        }
    }

    /// <summary>Whatever moves arrives at once. Only the best card is always turned over by the player.</summary>
    public void Event_Hurry()
    {
        pack.Hurry();
        cards.Hurry();
        best.Hurry();
    }

    /// <summary>The best card is seen.</summary>
    public void Event_Turned()
    {
        if (tournament is null)
        {
            gained.Show(next!.SetNumber, [.. Model.PresentedItems], own?.Shards ?? 0);
        }

        own?.Finish();

        next = find(next!.SetNumber);
        waiting.Show(next, Model);
        after.SetActive(true);
        goOn.SetActive(next is not null);
        end.SetActive(next is null);
    }

    /// <summary>The player has torn one themselves, and needn't for each.</summary>
    public void Event_Next()
    {
        prepare(next);
        pack.Tear();
    }

    /// <summary>The player would rather open another set's.</summary>
    public void Event_Choose(ArchetypeID productID)
    {
        next = Finder.FindOrThrow<ProductProvider>().Lookup[productID];
        waiting.Show(next, Model);
    }

    /// <summary>Another one of the same, for its price.</summary>
    public void Event_BuyAnother() => CommandUtil.Execute(buy(another.Data!.GetOne<ProductData>()));

    public void Event_Done() => CommandUtil.Execute(finish());

    /// <summary>Nobody leaves before all cards are seen: like any other press, this one only hurries them, or turns over the best one.</summary>
    public bool TryGoBack()
    {
        if (opening is { IsEnded: false })
        {
            Event_Hurry();
        }
        else if (best.IsFaceDown)
        {
            best.Turn();
        }
        else
        {
            Event_Done();
        }

        return true;
    }

    protected override void OnCreated() => Model =
        tournament?.EntryID is { } run ? new TournamentOpenPackModel(run) : Finder.FindOrThrow<OpenPackModel>();

    protected override void OnStarted()
    {
        header.Key = tournament is null ? "packopening.packs.header" : "packopening.tournamentpacks.header";
        gained.SetActive(tournament is null);
        var wished = ContextObjectUtil.GetContextObjectByComponent<ProductData>(GoToPackOpening.ContextName);
        prepare(find(wished?.SetNumber));
    }

    protected override void OnFrame()
    {
        best.Advance(Time.Delta);
        var glow = opening is { IsEnded: false } ? 1 : pack.Object.ActiveSelf ? 0 : 0.5f;
        light.Opacity += (glow - light.Opacity) * Math.Min(1, 4 * Time.Delta);
        leave.SetActive(opening is { IsEnded: true } && !best.IsFaceDown && !end.ActiveInHierarchy);
        hint.SetActive(opening is null or { IsEnded: true } && pack.Object.ActiveSelf);
    }

    /// <summary>Of the set if there is one, else any.</summary>
    private ProductData? find(int? setNumber)
    {
        var products = Finder.FindOrThrow<ProductProvider>();
        var sets = products.All.Where(static product => product.ProductType == ProductTypes.Packs).Select(static product => product.SetNumber).Distinct();
        var id = sets.OrderBy(set => set != setNumber).Select(Model.GetNextPackIDToOpen).FirstOrDefault(static id => id is not null);
        return id is null ? null : products.Lookup[id];
    }

    private void prepare(ProductData? product)
    {
        // Whoever turns its best card over early may go on while the last one still fills the counter.
        opening?.Stop();
        next = product;
        cards.Clear();
        best.Clear();
        after.SetActive(false);
        haste.SetActive(false);
        pack.SetActive(false);

        if (product is null)
        {
            // Somebody came without a pack.
            after.SetActive(true);
            gained.SetActive(false);
            waiting.Show(null, Model);
            goOn.SetActive(false);
            end.SetActive(true);
            return;
        }

        another.Data = product.Composition;
        pack.Show(product.CardImage ?? "", Model.IsNextPackSpecial(product.SetNumber));
    }

    private IEnumerator open(ProductData product)
    {
        haste.SetActive(true);
        var request = Model.GetOpenPackRequest(product.ArchetypeID);
        yield return request;

        if (request.Error is { } reason)
        {
            Toaster.Refuse(reason);
            haste.SetActive(false);
            pack.Mend();
            yield break;
        }

        // Its best card can be turned over while the others still come.
        own = request as OpenPackCommand;
        var items = present(request.NewArchetypes);
        Model.PresentOpenedItems(items);

        while (!pack.IsOpen)
        {
            yield return null;
        }

        // Cards that this version of the game doesn't know lie in the collection all the same.
        if (items.Count > 0)
        {
            cards.Deal(items[..^1]);
            best.Rise(items[^1], items.Count * 0.06f);

            while (!cards.IsOver || best.IsRising)
            {
                // The best one comes last.
                if (best.HasLeft)
                {
                    pack.Empty();
                }

                yield return null;
            }
        }

        pack.SetActive(false);
        haste.SetActive(false);

        if (items.Count == 0)
        {
            Event_Turned();
        }
    }

    /// <summary>The collection has them already.</summary>
    private static List<DataComposition> present(IReadOnlyList<ArchetypeID> found)
    {
        var (archetypes, collection) = (Archetypes.Find(), Collection.Find());
        var cards = found.Select(id => archetypes.TryGetArchetype(id, out var card) ? card : null).OfType<ArchetypeComponent>().ToArray();
        var items = new List<DataComposition>();

        foreach (var card in cards)
        {
            var (item, id) = (card.Composition!.Clone(), card.ArchetypeID);
            item.Add(new OpenedCard(tournament is null && collection.GetTotalCount(id) <= found.Count(other => other.Equals(id))));
            item.Add(new RevealedComponent(items.Count < cards.Length - 1));
            items.Add(item);
        }

        return items;
    }

    /// <summary>Whoever is in a hurry sees the best card all the same.</summary>
    private static IEnumerator finish()
    {
        var endorsement = new EndorseSceneTransition();
        yield return endorsement;

        if (endorsement.Status.Failed)
        {
            yield break;
        }

        if (visit is { } known)
        {
            known.IsDone = true;
        }
        else
        {
            yield return GoToStore.Back(GoToStore.ShopState.MainPacks);
        }
    }

    private IEnumerator buy(ProductData product)
    {
        var purchase = new RunPurchase(new PurchaseProduct(product.ArchetypeID, nameof(CurrencyTypes.VantrelBux)));
        yield return purchase;

        if (purchase.Succeeded && this.Exists())
        {
            prepare(product);
        }
    }
}
