/*
 * Fetches the signed-in player's community rank and keeps it until the session disconnects, for a
 * text to show. Request starts the fetch as a task, which sets Rank first and Initialized last.
 * Disconnecting stops the task and resets both.
 */
using System.Collections;
using vantrel.community;
using vantrel.ranking;
using vrk.core.account;
using vrk.core.serverData;
using vrk.engine.drawing;

namespace vantrel.store.community;

/// <summary>Knows what the player has done for the community. Nobody asks where the store has nothing for that.</summary>
[LoadedAtSignIn(IsAside = true)]
public sealed class CommunityAccountProvider : Component, IAsyncData
{
    public const string Section = "Community";

    private StepTask? asking;

    public bool Initialized { get; private set; }

    public CommunityRank Rank { get; private set; }

    public void Request()
    {
        // Only one fetch may run, or an older answer could overwrite a newer one.
        asking?.Stop();
        asking = StartTask(ask());
    }

    protected override void OnStarted() => SessionProvider.Find().AddListener<SessionProvider.Disconnected>(forget);

    private IEnumerator ask()
    {
        if (Finder.FindOrThrow<StoreProvider>().HasSection(Section))
        {
            var account = AccountProvider.Find().Account.AccountID;
            var ranks = new RequestCommunityRankBatch([account]);
            yield return ranks;
            // Ranks are keyed by the account number as text. A missing answer or entry counts as
            // Unranked.
            Rank = ranks.ResponseRanks?.GetValueOrDefault($"{account}") ?? CommunityRank.Unranked;
        }

        // Also set where the store lacks the section, so that waiting for this provider ends.
        Initialized = true;
    }

    private void forget()
    {
        // Stopped first, so that a late answer cannot bring back the rank of the account that has
        // left.
        asking?.Stop();
        (Initialized, Rank) = (false, CommunityRank.Unranked);
    }
}

/// <summary>Says which rank the player has in the community.</summary>
public sealed class CommunityRankText : Component
{
    [Authored]
    private Text text = null!;

    protected override void OnEnabled() => text.Value = Finder.TryFind(out CommunityAccountProvider? player) && player.Rank != CommunityRank.Unranked
        ? L.LT("store.community.rank", L.LT($"store.community.{player.Rank}"))
        : L.LT("store.community.none");
}
