/*
 * Answers a JSON array of account IDs with the text that each account keeps under one attribute;
 * Map runs read inside the inherited answer, which turns an AccountServiceException into the
 * response.
 */
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace vantrel.server.web.account;

/// <summary>Tells which of some players have a rank in the community.</summary>
internal sealed class CommunityService : AccountWebService
{
    /// <summary>Nobody asks about more at once.</summary>
    private const int most = 1000;

    /// <summary>The attribute of accounts that has it.</summary>
    private const int rank = 402001;

    public override void Map(IEndpointRouteBuilder routes, LocalServer server) =>
        routes.MapPost("/account/v1/fetchStreamRanks", context => answer(context, server, async () => new StreamRanks(await read(context, server))));

    private static async Task<Dictionary<Guid, string>> read(HttpContext context, LocalServer server)
    {
        try
        {
            var players = await JsonSerializer.DeserializeAsync<Guid[]>(context.Request.Body, cancellationToken: context.RequestAborted) ?? [];
            // Distinct comes first because ToDictionary throws on a repeated key, and so that
            // repeats don't use up the limit: of 1200 different IDs, the last 200 are dropped
            // without a word. IDs without an account or a rank are left out.
            return players.Distinct().Take(most)
                .Select(id => (id, Rank: server.Accounts.Find(id)?.Read<string>(rank)))
                .Where(static one => one.Rank is not null)
                .ToDictionary(static one => one.id, static one => one.Rank!);
        }
        catch (JsonException)
        {
            throw new AccountServiceException(400, "These are no accounts.");
        }
    }

    private sealed record StreamRanks(Dictionary<Guid, string> Ranks);
}
