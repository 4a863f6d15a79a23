using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.collection;
using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.edit.power;

/// <summary>Gives a deck the power that its cards need.</summary>
public static class DeckbuilderUtil
{
    private const int copies = 4;

    /// <summary>Power cards that give one of two colours.</summary>
    private static readonly ArchetypeID[] baseSeats = Array.ConvertAll(
        [
            "b64d3e62-e3a1-451d-9a75-b0f5cd91d00b", "daabb759-cca9-4394-a5fe-c9e42bd27701", "796785e5-2408-472b-83f7-d7ae8da4f434",
            "5e0f3151-239b-4962-a4b4-002b32cfe7c5", "9ef7663e-da54-45eb-8e1d-fb4d00fb94f0", "17a4d711-e4cf-4147-a92f-567a61202249",
            "7cf5d303-1ea5-44eb-8c8b-89ec29055434", "8f284b8d-c061-4299-bd1d-b7cc1e232eaf", "def5a318-cfa8-4eaa-9317-7dc1e5905119",
            "ba22b846-bea8-4c95-85ca-27e0cc40ff61",
        ],
        static id => new ArchetypeID(id));

    /// <summary>
    /// What the deck gets: for several colours the player's own cards that help with that, unless it has such cards already, and as many
    /// basic ones as are still needed.
    /// </summary>
    /// <param name="deck">The deck's cards.</param>
    /// <param name="market">Those of its market, of which it gets no more; null if it may not have one.</param>
    /// <param name="available">How many copies of a card that isn't basic the deck can get.</param>
    /// <param name="format">How large the deck is.</param>
    /// <param name="basicMana">The basic power cards.</param>
    /// <returns>How many of each card, none of it yet in the deck.</returns>
    public static Dictionary<ArchetypeID, int> GetPowerToAdd(
        IReadOnlyCollection<ArchetypeStack> deck, IReadOnlyCollection<ArchetypeStack>? market,
        Func<ArchetypeID, int> available, DeckConstants format, BasicMana basicMana)
    {
        ArchetypeStack[] considered = [.. deck, .. market ?? []];
        var weights = DeckCounter.ColorsOf(DeckCounter.NonMana(considered))
            .Select(color => (Color: color, Weight: DeckCounter.Weight(considered, color)))
            .OrderByDescending(static color => color.Weight).ToArray();
        var added = new Dictionary<ArchetypeID, int>();

        if (weights.Length > 1 && !DeckCounter.AdvancedMana(deck).Any())
        {
            foreach (var (card, count) in findHelpers([.. weights.Select(static color => color.Color)]))
            {
                addOwned(added, card, count, market ?? [], available);
            }
        }

        addSigils(added, deck, weights, format, basicMana);
        return added;
    }

    private static IEnumerable<(ArchetypeID Card, int Count)> findHelpers(Colors[] colors)
    {
        yield return (SortUtil.SeekPower, copies);

        if (colors.Length > 5)
        {
            Log.Warning($"Trying to add seats for an unhandled number of factions ({colors.Length}) during deck builder add power logic; skipping.");
            yield break;
        }

        var archetypes = Archetypes.Find();

        foreach (var seat in baseSeats)
        {
            if (!archetypes.TryGetArchetype(seat, out var card) || new CardColorsData(card).ColorList is var own && !own.All(colors.Contains))
            {
                continue;
            }

            var count = colors.Length switch
            {
                4 => own.Contains(colors[0]) && own.Contains(colors[1]) ? copies : 2,
                5 => own.Contains(colors[0]) || (own.Contains(colors[1]) && own.Contains(colors[2])) ? 3 : 0,
                _ => copies,
            };

            if (count > 0)
            {
                yield return (seat, count);
            }
        }
    }

    /// <summary>Players get the versions that they like best. A card that they keep in the market stays there alone.</summary>
    private static void addOwned(
        Dictionary<ArchetypeID, int> added, ArchetypeID card, int count, IEnumerable<ArchetypeStack> market, Func<ArchetypeID, int> available)
    {
        var family = Finder.FindOrThrow<ArchetypeFamilyUtil>().GetArchetypeFamilySet(card);

        if (market.Any(stack => family.Contains(stack.ActiveArchetypeID)))
        {
            return;
        }

        foreach (var version in inOrder(family))
        {
            var taken = Math.Clamp(available(version), 0, count);
            add(added, version, taken);
            count -= taken;
        }
    }

    private static void addSigils(
        Dictionary<ArchetypeID, int> added, IReadOnlyCollection<ArchetypeStack> deck, (Colors Color, float Weight)[] weights, DeckConstants format,
        BasicMana basicMana)
    {
        var others = DeckCounter.NonMana(deck).ToArray();
        var count = DeckCounter.Count(others);

        if (count < 1)
        {
            return;
        }

        var archetypes = Archetypes.Find();
        var power = DeckCounter.Mana(deck).Select(static stack => (Card: stack.ActiveArchetype, stack.Count))
            .Concat(added.Select(card => (Card: archetypes.All[card.Key], Count: card.Value))).ToArray();
        var (has, wanted) = (power.Sum(static card => card.Count), DeckCounter.ManaCount(others, format.MinDeckCount));
        var missing = Math.Max(0, wanted - has);

        if (count + has + missing < format.MinDeckCount)
        {
            missing = Math.Min(format.DefaultManaToAdd, format.MinDeckCount - count) - has;
            missing += format.MinDeckCount - (count + has + missing) == 1 ? 1 : 0;
        }
        else if (count + has + missing >= format.MaxDeckCount)
        {
            missing = Math.Clamp(format.MaxDeckCount - count - has, 0, format.MaxDeckCount);
        }

        // Cards that ask for no colour can be played with any.
        if (weights.Length == 0)
        {
            addSigil(added, Colors.Fire, missing, basicMana);
            return;
        }

        var shares = Array.ConvertAll(weights, color => Math.Max(0, (int)MathF.Round(color.Weight * wanted)
            - power.Sum(card => new CardColorsData(card.Card).ColorList.Contains(color.Color) ? card.Count : 0)));
        balance(shares, weights, missing);

        // What rounding has left over must not keep the deck from being played.
        for (var i = 0; shares.Sum() < missing && !isEnough(has + shares.Sum(), count, format); i++)
        {
            shares[i % shares.Length]++;
        }

        while (shares.Sum() > missing && count + has + shares.Sum() > format.MaxDeckCount)
        {
            shares[Array.IndexOf(shares, shares.Max())]--;
        }

        for (var i = 0; i < shares.Length; i++)
        {
            addSigil(added, weights[i].Color, shares[i], basicMana);
        }
    }

    private static bool isEnough(int power, int others, DeckConstants format) =>
        power + others >= format.MinDeckCount && power >= format.MinManaRatio * (power + others);

    /// <summary>Brings the shares nearer to the sum that they should have.</summary>
    private static void balance(int[] shares, (Colors Color, float Weight)[] weights, int sum)
    {
        for (var step = 0; step < 4 && shares.Sum() != sum; step++)
        {
            var off = sum - shares.Sum();

            if (Math.Abs(off) == 1)
            {
                shares[Array.IndexOf(shares, off > 0 ? shares.Min() : shares.Max())] += off;
                continue;
            }

            for (var i = 0; i < shares.Length; i++)
            {
                shares[i] = Math.Max(0, shares[i] + (int)MathF.Round(weights[i].Weight * off));
            }
        }
    }

    private static void addSigil(Dictionary<ArchetypeID, int> added, Colors color, int count, BasicMana basicMana)
    {
        if ((basicMana.Premium.GetValueOrDefault(color) ?? basicMana.NonPremium.GetValueOrDefault(color)) is { } cards
            && inOrder(cards).FirstOrDefault() is { } card)
        {
            add(added, card, count);
        }
    }

    private static void add(Dictionary<ArchetypeID, int> added, ArchetypeID card, int count)
    {
        if (count > 0)
        {
            added[card] = added.GetValueOrDefault(card) + count;
        }
    }

    private static IEnumerable<ArchetypeID> inOrder(IEnumerable<ArchetypeID> cards)
    {
        var archetypes = Archetypes.Find();
        var known = cards.Select(card => archetypes.TryGetArchetype(card, out var found) ? found : null).OfType<ArchetypeComponent>().ToList();
        known.Sort(SortUtil.SortCardsForAutomaticAddToDeck);
        return known.Select(static card => card.ArchetypeID);
    }
}
