using System.Globalization;
using vantrel.cards;
using vantrel.cards.data;
using vrk.core.loader;
using vrk.core.rendering;

namespace vantrel.match.views;

/// <summary>Chooses the template for a whole card by what kind of card it is.</summary>
public sealed class DetailedCardSelector
{
    private const string usualPattern = "CardPrefabs/DetailedCards/Detailed{0}";

    private readonly Dictionary<DetailedCardPrefabs, SubscriptionProvider?> prefabs = [];

    /// <summary>The log hears of each odd type once, though the choice is made in every frame.</summary>
    private readonly HashSet<CardTypes> oddTypes = [];

    /// <param name="context">For whom the templates are loaded.</param>
    public DetailedCardSelector(Component context)
        : this(usualPattern, context)
    {
    }

    /// <inheritdoc cref="DetailedCardSelector(string,IEnumerable{DetailedCardPrefabs},Component)"/>
    public DetailedCardSelector(string pathPattern, Component context)
        : this(pathPattern, Enum.GetValues<DetailedCardPrefabs>(), context)
    {
    }

    /// <param name="pathPattern">The templates' name, with "{0}" for the kind.</param>
    /// <param name="kinds">Those that there are.</param>
    /// <param name="context">For whom they are loaded.</param>
    public DetailedCardSelector(string pathPattern, IEnumerable<DetailedCardPrefabs> kinds, Component context)
    {
        foreach (var kind in kinds)
        {
            prefabs[kind] = Loader.Load<SubscriptionProvider>(string.Format(CultureInfo.InvariantCulture, pathPattern, kind), context);
        }
    }

    /// <summary>Chooses for units and sites that aren't shown whole.</summary>
    public Func<VisibilityConfiguration, CardTypeData, SubscriptionProvider?>? FallThroughCase { get; set; }

    /// <returns>Null if there is no such template.</returns>
    public SubscriptionProvider? Select(CardTypeData card, VisibilityConfiguration configuration)
    {
        if (card.CardType is CardTypes.Unit or CardTypes.CardTypeA
            && configuration is VantrelConfiguration { Mode: not DisplayMode.Detailed }
            && FallThroughCase is not null)
        {
            return FallThroughCase(configuration, card);
        }

        return prefabs.GetValueOrDefault(kindOf(card));
    }

    private DetailedCardPrefabs kindOf(CardTypeData card) => card.CardType switch
    {
        CardTypes.Power => card.IsAdvancedMana ? DetailedCardPrefabs.EnergyAdvanced : DetailedCardPrefabs.Energy,
        CardTypes.Unit => card.IsHeroUnit ? DetailedCardPrefabs.HeroUnit : DetailedCardPrefabs.Unit,
        CardTypes.Spell or CardTypes.AvatarAbility => DetailedCardPrefabs.Spell,
        CardTypes.Item => kindOfItem(card),
        CardTypes.CardTypeA => DetailedCardPrefabs.Location,
        CardTypes.Upgrade => DetailedCardPrefabs.Upgrade,
        var odd => unitInPlaceOf(odd),
    };

    private static DetailedCardPrefabs kindOfItem(CardTypeData card)
    {
        var isWeapon = card.HasSubtype(SubtypesUtil.WeaponSubtype);

        if (card.HasSubtype(SubtypesUtil.RelicSubtype) || card.HasSubtype(SubtypesUtil.AvatarSubtype))
        {
            return isWeapon ? DetailedCardPrefabs.Relic : DetailedCardPrefabs.RelicCurseBless;
        }

        return isWeapon ? DetailedCardPrefabs.Item : DetailedCardPrefabs.ItemCurseBless;
    }

    private DetailedCardPrefabs unitInPlaceOf(CardTypes? type)
    {
        if (oddTypes.Add(type ?? CardTypes.Invalid))
        {
            if (type is null)
            {
                Log.Error("Trying to render a card without a card type; defaulting to DetailedUnit.");
            }
            else
            {
                Log.Warning($"No explicit detailed card selection for type {type}; defaulting to DetailedUnit.");
            }
        }

        return DetailedCardPrefabs.Unit;
    }
}
