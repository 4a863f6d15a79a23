namespace vrk.engine.sound;

/// <summary>Remembers which clips of an item were played.</summary>
internal sealed class ClipPicker
{
    private readonly List<int> left = [];
    private int last = -1;

    public int Next(int count, ClipOrder order, Random random)
    {
        last = count < 2 ? 0 : order switch
        {
            ClipOrder.InOrder => (last + 1) % count,
            ClipOrder.Shuffled => draw(count, random),
            _ => last < 0 ? random.Next(count) : (last + 1 + random.Next(count - 1)) % count,
        };
        return last;
    }

    private int draw(int count, Random random)
    {
        if (left.Count == 0)
        {
            for (var i = 0; i < count; i++)
            {
                left.Add(i);
            }
        }

        // The first of a new round is not the last of the old one.
        var pick = random.Next(left.Count);
        pick = left[pick] == last ? (pick + 1) % left.Count : pick;
        var drawn = left[pick];
        left.RemoveAt(pick);
        return drawn;
    }
}
