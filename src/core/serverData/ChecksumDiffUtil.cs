namespace vrk.core.serverData;

public static class ChecksumDiffUtil
{
    public static int MessageIndex(this ChecksumDiff diff) => diff.XOfY is [var index, ..] ? index : 0;

    public static int ExpectedMessages(this ChecksumDiff diff) => diff.XOfY is [_, var last, ..] ? last + 1 : 1;

    /// <summary>Puts the changes into a data set. Changed and new groups come after the others.</summary>
    /// <param name="target">The data set.</param>
    /// <param name="diff">The changes.</param>
    /// <param name="keepsDeleted">Whether deleted groups stay on record, because the changes are for a data set elsewhere.</param>
    public static void ApplyDiff(this ChecksumDiff target, ChecksumDiff diff, bool keepsDeleted = false)
    {
        var changed = diff.CkSumDiff.Select(static group => group.GroupKey).ToHashSet();
        target.CkSumDiff.RemoveAll(group => changed.Contains(group.GroupKey));
        target.CkSumDiff.AddRange(diff.CkSumDiff.Where(group => keepsDeleted || !group.IsDeleted));
    }

    public static Dictionary<string, string> GetChecksums(this ChecksumDiff diff) =>
        diff.CkSumDiff.ToDictionary(static group => group.GroupKey, static group => group.CkSum);

    /// <summary>Whether every group has its data, and all are of one kind.</summary>
    public static bool IsMergeable(this ChecksumDiff diff) =>
        diff.CkSumDiff.All(group => group?.NewData is { } data && data.GetType() == diff.CkSumDiff[0].NewData!.GetType());

    /// <summary>All groups as the one message that listeners wait for.</summary>
    /// <exception cref="ArgumentException">There are none.</exception>
    public static NetworkMessageEvent GetMergedMessage(this ChecksumDiff diff)
    {
        NetworkMessageEvent[] groups = [.. diff.CkSumDiff.Select(static group => group.NewData).OfType<NetworkMessageEvent>()];

        return groups switch
        {
            [] => throw new ArgumentException("ChecksumDiff must contain at least one ChecksumDiffInfo to construct a message"),
            [IMergeableMessage first, _, ..] => first.MergeMessages(groups),
            [var first, ..] => first,
        };
    }
}
