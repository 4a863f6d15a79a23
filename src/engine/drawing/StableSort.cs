namespace vrk.engine.drawing;

internal static class StableSort
{
    /// <summary>Sorts lists that hardly change from frame to frame, without allocating. Equal items keep their order.</summary>
    public static void Sort<T>(List<T> items, Comparison<T> compare)
    {
        for (var i = 1; i < items.Count; i++)
        {
            var moving = items[i];
            var at = i;

            for (; at > 0 && compare(items[at - 1], moving) > 0; at--)
            {
                items[at] = items[at - 1];
            }

            items[at] = moving;
        }
    }
}
