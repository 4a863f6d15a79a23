using vantrel.server.matches.happenings;

namespace vantrel.server.matches.abilities;

/// <summary>Abilities that were set off. They happen one after the other, the active player's first, those of the oldest card first.</summary>
internal sealed class Waiting
{
    /// <summary>More than these in a row are taken for an endless loop.</summary>
    private const int mostInARow = 500;

    private List<(Deed Deed, int Arrival)> deeds = [];
    private int inARow;

    public void Add(Deed deed, int arrival) => deeds.Add((deed, arrival));

    /// <returns>Whether one has begun, so that all else has to wait.</returns>
    public bool BeginNext(Match match, Step next)
    {
        if (next.BelongsToAbility)
        {
            return false;
        }

        if (deeds.Count == 0)
        {
            inARow = 0;
            return false;
        }

        if (++inARow > mostInARow)
        {
            deeds.Clear();
            match.Report?.Tell(new LoopStopped());
            return false;
        }

        var first = 0;

        for (var i = 1; i < deeds.Count; i++)
        {
            if (rank(deeds[i]).CompareTo(rank(deeds[first])) < 0)
            {
                first = i;
            }
        }

        var deed = deeds[first].Deed;
        deeds.RemoveAt(first);
        match.CarryOut(deed);
        return true;

        (bool, int) rank((Deed Deed, int Arrival) waiting) => (waiting.Deed.Owner != match.Active, waiting.Arrival);
    }

    public Waiting Copy() => new() { deeds = [.. deeds], inARow = inARow };
}
