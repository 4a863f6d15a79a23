using vantrel.server.cards;

namespace vantrel.server.matches.state;

/// <summary>One side of a match, but for its cards in play.</summary>
internal sealed class Player(int seat)
{
    public const int FirstHealth = 25;

    private int[] influence = new int[Enum.GetValues<Color>().Length];

    public int Seat { get; } = seat;

    public Entity Entity => Entity.Player(Seat);

    public int Health { get; set; } = FirstHealth;

    /// <summary>What effects gave; that of a relic weapon is the weapon's own.</summary>
    public int Armor { get; set; }

    public int Power { get; set; }

    public int MaxPower { get; set; }

    public IReadOnlyList<int> Influence => influence;

    /// <summary>The last card is on top.</summary>
    public List<Entity> Deck { get; private set; } = [];

    public List<Entity> Hand { get; private set; } = [];

    /// <summary>The last card is on top.</summary>
    public List<Entity> Void { get; private set; } = [];

    /// <summary>Beside the deck. Nobody else knows them.</summary>
    public List<Entity> Market { get; private set; } = [];

    public List<Entity> PowerCards { get; private set; } = [];

    /// <summary>Around whom the deck is built, followed by what they carry; none in most matches.</summary>
    public IReadOnlyList<Printed> Hero { get; set; } = [];

    /// <summary>How often the first hand was put back.</summary>
    public int Redraws { get; set; }

    public bool HasPlayedPower { get; set; }

    public bool HasUsedRelicWeapon { get; set; }

    /// <summary>What the next unit gets by Warcry.</summary>
    public int NextUnitBonus { get; set; }

    public int MoreSpellDamage { get; set; }

    public int LessSpellCost { get; set; }

    /// <summary>Whether spells need no influence.</summary>
    public bool HasFreeSpells { get; set; }

    public void AddInfluence(Color color) => influence[(int)color]++;

    public bool HasInfluenceFor(Printed card)
    {
        for (var color = 0; color < influence.Length && !NeedsNoInfluence(card); color++)
        {
            if (influence[color] < card.Influence[color])
            {
                return false;
            }
        }

        return true;
    }

    public bool NeedsNoInfluence(Printed card) => HasFreeSpells && card.IsSpell;

    public int CostOf(Printed card) => Math.Max(0, card.Card.Cost - (card.IsSpell ? LessSpellCost : 0));

    public Player Copy()
    {
        var copy = (Player)MemberwiseClone();
        copy.influence = [.. influence];
        copy.Deck = [.. Deck];
        copy.Hand = [.. Hand];
        copy.Void = [.. Void];
        copy.Market = [.. Market];
        copy.PowerCards = [.. PowerCards];
        return copy;
    }
}
