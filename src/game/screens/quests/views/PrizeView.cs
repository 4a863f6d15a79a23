using vantrel.cards;
using vantrel.cards.data;
using vantrel.rewards;
using vantrel.store;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.engine.drawing;

namespace vantrel.quests.views;

/// <summary>Shows what a quest brings: currencies as signs, all else as pictures.</summary>
public sealed class PrizeView : VersionedSubscriber<QuestData>
{
    private static readonly Dictionary<CurrencyTypes, (string Icon, Color Tint)> signs = new()
    {
        [CurrencyTypes.VantrelBux] = ("coin", Color.Parse("#E3AE4C")),
        [CurrencyTypes.VantrelStones] = ("shard", Color.Parse("#B9A6FF")),
        [CurrencyTypes.VantrelForgeTicket] = ("fire", Color.Parse("#F3A15B")),
        [CurrencyTypes.VantrelDraftTicket] = ("deck", Color.Parse("#A8DDF5")),
        [CurrencyTypes.RealCurrency] = ("gem", Color.Parse("#5FA8E8")),
        [CurrencyTypes.VantrelXPoints] = ("star", Color.Parse("#FFE2A0")),
    };

    [Authored]
    private Art picture = null!;

    /// <summary>The same for what has the shape of a card.</summary>
    [Authored]
    private Art tall = null!;

    [Authored]
    private Icon sign = null!;

    /// <summary>Names it. Where there is no room for that there is none.</summary>
    [Authored]
    private Text? label;

    protected override ulong version => base.version + L.Version;

    /// <summary>Shows a reward on what there is for it.</summary>
    /// <param name="reward">Null for nothing.</param>
    /// <param name="picture">For most of what players can own.</param>
    /// <param name="tall">For what has the shape of a card.</param>
    /// <param name="sign">For currencies.</param>
    /// <returns>How it is called.</returns>
    public static string Show(RewardDefinition? reward, Art picture, Art tall, Icon sign)
    {
        var isCurrency = reward is VantrelCurrencyReward;
        sign.SetActive(isCurrency);
        picture.SetActive(false);
        tall.SetActive(false);

        if (reward is VantrelCurrencyReward currency)
        {
            (sign.Symbol, sign.Tint) = signs.GetValueOrDefault(currency.RewardCurrency, signs[CurrencyTypes.VantrelBux]);
        }
        else if (reward is IRewardWithArchetypeIDs { ArchetypeIDs: [var id, ..] } && Archetypes.Find().TryGetArchetype(id, out var archetype))
        {
            var product = archetype.TryGetOne<ProductData>();
            var shown = product?.ProductType is ProductTypes.Packs or ProductTypes.Sleeve ? tall : picture;
            shown.SetActive(true);
            shown.Of = archetype.TryGetOne<ImageLookup>()?.ImageName ?? "";

            // Where a picture has these, players can look more closely at a card. A portrait is none.
            if (shown.Object.TryGetComponent<SubscriptionProvider>(out var thing))
            {
                var isCard = archetype.TryGetOne<CardTypeData>() is { CardType: not (CardTypes.Avatar or CardTypes.DeckImage or CardTypes.Emote) };
                thing.Data = isCard ? archetype.Composition : null;
            }
        }

        return NameOf(reward);
    }

    /// <summary>What players read of a reward, with how many there are.</summary>
    public static string NameOf(RewardDefinition? reward) => reward switch
    {
        VantrelCurrencyReward currency => L.LT($"prize.{currency.RewardCurrency}", L.Amount(currency.RewardAmount)),
        IRewardWithArchetypeIDs { ArchetypeIDs: [var id, ..] all } when Archetypes.Find().TryGetArchetype(id, out var archetype) =>
            (all.Count > 1 ? $"{all.Count} × " : "") + (archetype.TryGetOne<ProductData>()?.Name?.DisplayText ?? archetype.TryGetOne<NameLookup>()?.Name),
        _ => reward?.RewardType ?? "",
    };

    protected override void dirtyUpdate()
    {
        var name = Show(Model!.Rewards.FirstOrDefault(), picture, tall, sign);

        if (label.Exists())
        {
            label.Value = name;
        }
    }
}
