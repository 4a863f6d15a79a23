/*
 * Answers from one static data set whose single group, "all", holds an empty list, so clients hear
 * of no heroes with which they could start a run.
 */
using System.Text.Json.Serialization;
using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.crucible;

/// <summary>Asks with which heroes a crucible run can start.</summary>
internal sealed class VantrelGetCrucibleHeroes : CachedDataRequest
{
    private static readonly DataSet heroes = new("AvailableCrucibleHeroes", ("all", new AvailableCrucibleHeroes([])));

    protected override DataSet Data => heroes;
}

internal sealed record AvailableCrucibleHeroes([property: JsonPropertyName("Heroes")] object[] Heroes);
