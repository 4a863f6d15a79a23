/*
 * Hands one and the same list instance to each CardArea on an object, so that they all follow it;
 * finding no area is logged, not thrown.
 */
using vrk.core.pooling;

namespace vantrel.match.board;

internal static class CardAreas
{
    /// <summary>Has all areas on an object show the same cards.</summary>
    public static void Of(Component place, IVersionedList<DataComposition> cards)
    {
        using var areas = PooledList<CardArea>.Get();
        place.Object.GetComponents(areas);

        if (areas.Count == 0)
        {
            Log.Error($"No area for {place.Name}", place);
        }

        foreach (var area in areas)
        {
            area.Cards = cards;
        }
    }
}
