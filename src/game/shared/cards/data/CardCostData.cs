using System.Globalization;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>What a card costs: power, influence and whatever changes them.</summary>
public sealed class CardCostData(ReadOnlyAttributes attributes) : DataComponent, IVersionedModel
{
    private readonly List<Colors> allColors = new(2);
    private readonly List<Colors> uniqueColors = new(2);

    /// <summary>Where the influence comes from instead of the card's own attributes.</summary>
    private Attribute<Colors[]>? printedManaCost;

    private Attribute<Colors[]>? listedManaCost;
    private ulong colorsVersion;

    public int Cost => cost.Value ?? 0;

    public string CostSuffix => attributes.GetAttribute(VantrelAttributes.CostSuffix).Value?.DisplayText ?? "";

    /// <summary>0 if the attribute is no number, which is logged.</summary>
    public float EnergyMod
    {
        get
        {
            if (attributes.GetAttribute(VantrelAttributes.EnergyMod).Value is not { Length: > 0 } text)
            {
                return 0;
            }

            if (!float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number))
            {
                Log.Error($"EnergyMod for {archID.Value} is not a float!: {text}");
            }

            return number;
        }
    }

    /// <summary>Whether the influence that the card shows doesn't count now. What is printed on it stays as it is.</summary>
    public bool StrippedPips => printedManaCost is null && strippedPips.Value == true;

    public bool HasSpellcraftCost => spellcraftCost.Value.HasValue;

    public int SpellcraftCost => spellcraftCost.Value ?? 0;

    public AttributeColorer.State CostModifiedState => AttributeColorer.GetState(cost);

    /// <summary>The influence that the card asks for, each colour as often as it is needed, ordered.</summary>
    public IReadOnlyList<Colors> ManaCost => updatedColors(allColors);

    /// <summary>The colours of the influence, each once, ordered.</summary>
    public IReadOnlyList<Colors> UniqueColors => updatedColors(uniqueColors);

    public ulong Version => cost.Version + manaCost.Version + spellcraftCost.Version + strippedPips.Version;

    private Attribute<ArchetypeID> archID => attributes.GetAttribute(VantrelAttributes.ArchID);

    private Attribute<int?> cost => attributes.GetAttribute(VantrelAttributes.Cost);

    private Attribute<Colors[]> manaCost => printedManaCost ?? attributes.GetAttribute(VantrelAttributes.ColorCost);

    private Attribute<bool?> strippedPips => attributes.GetAttribute(VantrelAttributes.StrippedPips);

    private Attribute<int?> spellcraftCost => attributes.GetAttribute(VantrelAttributes.SpellcraftCost);

    public AttributeColorer.State GetAttributeColorerState() => CostModifiedState;

    /// <summary>How often the card asks for influence of that colour.</summary>
    public int Count(Colors color)
    {
        var count = 0;

        foreach (var needed in updatedColors(allColors))
        {
            count += needed == color ? 1 : 0;
        }

        return count;
    }

    /// <summary>Shows the influence that is printed on the card from now on, not what it is in the match.</summary>
    public void ResetManaCostFromArchetype()
    {
        if (archID.Value is { } id && Finder.TryFind(out Archetypes? archetypes) && archetypes.TryGetArchetype(id, out var archetype))
        {
            printedManaCost = archetype.GetAttribute(VantrelAttributes.ColorCost);
        }
    }

    public override DataComponent Clone() => new CardCostData(attributes) { printedManaCost = printedManaCost };

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{base.ToString()}\n  Cost value:{cost.Value ?? -1}\n  Suffix:{CostSuffix}\n");

    private List<Colors> updatedColors(List<Colors> list)
    {
        var attribute = manaCost;

        if (listedManaCost != attribute || colorsVersion != attribute.Version)
        {
            (listedManaCost, colorsVersion) = (attribute, attribute.Version);
            allColors.Clear();
            allColors.AddRange(attribute.Value ?? []);
            allColors.Sort();
            uniqueColors.Clear();

            foreach (var color in allColors)
            {
                if (uniqueColors.Count == 0 || uniqueColors[^1] != color)
                {
                    uniqueColors.Add(color);
                }
            }
        }

        return list;
    }
}
