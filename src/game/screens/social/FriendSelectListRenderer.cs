/*
 * Hands one list to the rows at the start and refills that same list whenever the friends change,
 * so the rows needn't be bound again. Names are sorted by the rules of the current culture.
 */
using vantrel.social.friends;
using vrk.core.binding.lists;

namespace vantrel.social;

/// <summary>Lists the friends who are there, by name.</summary>
public sealed class FriendSelectListRenderer : VersionedSubscriber<FriendsData>
{
    [Authored]
    private ProviderInstantiator rows = null!;

    private readonly VersionedList<DataComposition> shown = [];

    protected override void start() => rows.Model = shown;

    protected override void dirtyUpdate() => shown.Set(Model!.Friends
        .Where(static friend => friend.IsOnline)
        .OrderBy(static friend => friend.Screenname, StringComparer.CurrentCulture)
        .Select(static friend => friend.Composition!));
}
