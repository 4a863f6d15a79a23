namespace vrk.core.containers;

/// <summary>The version of something that changes. All changes between two reads count as one step.</summary>
internal struct VersionCounter
{
    private ulong steps;
    private bool dirty;

    public ulong Version
    {
        get
        {
            if (dirty)
            {
                dirty = false;
                steps++;
            }

            return steps + 1;
        }
    }

    public void MarkDirty() => dirty = true;

    /// <summary>Makes a step of its own, read or not.</summary>
    public void Step() => steps++;
}
