using vantrel.cards;
using vantrel.cards.data;
using vantrel.decks.model;

namespace vantrel.decks.edit.power;

/// <summary>What the power of a deck depends on. Each card counts as often as it is there.</summary>
public static class DeckCounter
{
    public static int Count(IEnumerable<ArchetypeStack> stacks) => stacks.Sum(static stack => stack.Count);

    public static IEnumerable<ArchetypeStack> NonMana(IEnumerable<ArchetypeStack> stacks) => stacks.Where(static stack => !isPower(stack));

    public static IEnumerable<ArchetypeStack> Mana(IEnumerable<ArchetypeStack> stacks) => stacks.Where(isPower);

    /// <summary>The power that players have to collect.</summary>
    public static IEnumerable<ArchetypeStack> AdvancedMana(IEnumerable<ArchetypeStack> stacks) =>
        Mana(stacks).Where(static stack => typeOf(stack)!.IsAdvancedMana);

    /// <summary>How many power cards go well with these cards.</summary>
    /// <param name="stacks">No power among them.</param>
    /// <param name="formatSize">The cards of a whole deck. One too few or too many is none.</param>
    public static int ManaCount(IReadOnlyCollection<ArchetypeStack> stacks, int formatSize)
    {
        var (count, mod) = (Count(stacks), manaMod(stacks));
        var wanted = (int)MathF.Round(manaWithManaMod(stacks, count, mod) - mod);
        wanted = Math.Abs(formatSize - wanted - count) == 1 ? formatSize - count : wanted;
        return Math.Max(wanted, (int)MathF.Ceiling(0.5f * count));
    }

    /// <summary>The colours that the cards ask for, in the order in which they come up.</summary>
    public static Colors[] ColorsOf(IEnumerable<ArchetypeStack> stacks) => [.. stacks.SelectMany(static stack => costOf(stack).UniqueColors).Distinct()];

    /// <summary>How much of the deck's power a colour needs, from 0 to 1: half of it goes by how often cards ask for it.</summary>
    public static float Weight(IReadOnlyCollection<ArchetypeStack> stacks, Colors color)
    {
        var (ofColor, all) = (0, 0);

        foreach (var stack in stacks)
        {
            ofColor += costOf(stack).Count(color) * stack.Count;
            all += costOf(stack).ManaCost.Count * stack.Count;
        }

        return 0.5f * (((float)ofColor / all) + (1f / ColorsOf(stacks).Length));
    }

    /// <summary>What the cards themselves bring.</summary>
    private static float manaMod(IEnumerable<ArchetypeStack> stacks) => stacks.Sum(static stack => costOf(stack).EnergyMod * stack.Count);

    private static float manaWithManaMod(IEnumerable<ArchetypeStack> stacks, int count, float mod)
    {
        var averageCost = (float)stacks.Sum(static stack => costOf(stack).Cost * stack.Count) / count;
        return float.Lerp(0.5f, 0.8f, Math.Clamp((averageCost - 2) / 3, 0, 1)) * (count - mod);
    }

    private static bool isPower(ArchetypeStack stack) => typeOf(stack)?.CardType == CardTypes.Power;

    private static CardTypeData? typeOf(ArchetypeStack stack) => CardTypeData.Get(stack.RenderComposition);

    private static CardCostData costOf(ArchetypeStack stack) => stack.RenderComposition.GetOne<CardCostData>();
}
