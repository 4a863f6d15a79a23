using vantrel.server.cards.rules;

namespace vantrel.server.matches.state;

/// <summary>A unit, site or attachment in play. It is forgotten when the card leaves.</summary>
internal sealed class CardInPlay(Entity entity, Printed printed, int owner, int arrival)
{
    public Entity Entity { get; } = entity;

    public Printed Printed { get; } = printed;

    /// <summary>Who played it: for a curse not the one whose unit carries it.</summary>
    public int Owner { get; } = owner;

    /// <summary>The smaller, the longer it has been here.</summary>
    public int Arrival { get; } = arrival;

    /// <summary>The unit or player that carries it.</summary>
    public Entity Bearer { get; init; }

    /// <summary>What "this unit" on it means: the card itself, or the unit that carries it.</summary>
    public Entity This => Bearer == Entity.None || Bearer.IsPlayer ? Entity : Bearer;

    public int Strength { get; set; } = printed.Card.Strength;

    /// <summary>What is left of it; the armor of a relic weapon.</summary>
    public int Health { get; set; } = printed.Card.Health;

    public int MaxHealth { get; set; } = printed.Card.Health;

    public Keywords Keywords { get; set; } = printed.Keywords;

    /// <summary>What effects gave it for good.</summary>
    public Bonus Gifts { get; set; }

    public Bonus GiftsThisTurn { get; set; }

    /// <summary>Strength that it has lost for good: nobody gave it that, so no silence takes it back.</summary>
    public int Withered { get; set; }

    /// <summary>All that it has beyond its card, by its gifts, its attachments and other cards.</summary>
    public Bonus Bonus { get; set; }

    /// <summary>Keywords that help only once, and have.</summary>
    public Keywords Used { get; set; }

    /// <summary>A bit for each.</summary>
    public int UsedPlans { get; set; }

    /// <summary>How often it has happened of late what its ability counts.</summary>
    public int Counted { get; set; }

    public bool IsNew { get; set; } = printed.IsUnit;

    /// <summary>Whether it has attacked since its owner's turn began, or since it was made ready.</summary>
    public bool HasAttacked { get; set; }

    public bool IsSilenced { get; set; }

    /// <summary>How many of its owner's turns must end until a stun is over.</summary>
    public int StunnedTurns { get; set; }

    /// <summary>Whether it dies once the effect is over, however much health it has.</summary>
    public bool IsDoomed { get; set; }

    public bool IsUnit => Printed.IsUnit;

    /// <summary>Whether it is too tired to block. With Endurance no attack tires it, whenever it got that.</summary>
    public bool IsExerted => HasAttacked && !Keywords.Has(Keywords.Endurance);

    public bool IsStunned => StunnedTurns > 0 && !Keywords.Has(Keywords.Endurance);

    public bool IsDizzy => IsNew && !Keywords.Has(Keywords.Charge);

    public bool IsDying => IsDoomed || (Health <= 0 && (IsUnit || Printed.Kind is cards.CardKind.Site or cards.CardKind.RelicWeapon));

    /// <summary>Whether nothing saves it.</summary>
    public bool WillDie => IsDying && !HasSecondWind;

    /// <summary>Once, it has full health instead of dying, unless there is none to have.</summary>
    public bool HasSecondWind => CanUse(Keywords.SecondWind) && MaxHealth > 0;

    /// <summary>Whether the unit has this keyword, which helps only once, and it has not helped yet.</summary>
    public bool CanUse(Keywords once) => IsUnit && Keywords.Has(once) && !Used.Has(once);

    public bool HasUsed(int plan) => (UsedPlans & (1 << plan)) != 0;

    /// <summary>Whether it is a site whose last plan was carried out.</summary>
    public bool HasUsedAllPlans => Printed.Plans.Count > 0 && UsedPlans == (1 << Printed.Plans.Count) - 1;

    public void Give(int strength, int health, Keywords keywords, bool thisTurnOnly)
    {
        var gifts = thisTurnOnly ? GiftsThisTurn : Gifts;
        gifts.Add(strength, health, keywords);
        (Gifts, GiftsThisTurn) = thisTurnOnly ? (Gifts, gifts) : (gifts, GiftsThisTurn);
        Renew(keywords);
    }

    /// <summary>What it gets now helps anew, also if it had the same and has used it up.</summary>
    public void Renew(Keywords keywords) => Used &= ~keywords;

    public CardInPlay Copy() => (CardInPlay)MemberwiseClone();

    public override string ToString() => $"{Printed} {Entity}";
}
