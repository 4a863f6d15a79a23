using System.Collections;
using vantrel.community;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.networking;

namespace vantrel.ranking;

/// <summary>Asks the account service for the ranks that players have in the community. Boards are shown without them, too, so it never fails.</summary>
public sealed class RequestCommunityRankBatch(IEnumerable<AccountID> players) : Command
{
    /// <summary>In milliseconds: the boards wait for it.</summary>
    private const int patience = 5000;

    /// <summary>Null if there was no answer. Not everybody asked for is in it.</summary>
    public Dictionary<string, CommunityRank>? ResponseRanks { get; private set; }

    protected override IEnumerator execute()
    {
        var request = new HttpPostRequest(
            $"{Prefs.Instance.PlatformAuthURL.Get().Get()}/account/v1/fetchStreamRanks",
            $"[{string.Join(',', players.Select(static player => $"\"{player}\""))}]",
            timeout: patience);
        yield return request;

        if (request.Status.Succeeded && request.Response.Text is { } text && JSON.TryDeserialize(text, out CommunityRankBatch? answer))
        {
            ResponseRanks = answer?.Ranks;
        }
    }
}

public sealed class CommunityRankBatch
{
    /// <summary>By the accounts' identifiers.</summary>
    [JsonName("ranks")]
    public Dictionary<string, CommunityRank> Ranks { get; set; } = [];
}
