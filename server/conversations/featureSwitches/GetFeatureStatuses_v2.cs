using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.featureSwitches;

/// <summary>Asks which parts of the game are switched on. Those that are not named are off.</summary>
internal sealed class GetFeatureStatuses_v2 : Request
{
    protected override void Answer(Session session, Account account) =>
        session.Send(new AllFeatureStatuses_v2("local", session.Server.Features.Named(open: true), session.Server.Features.Named(open: false)));
}

internal sealed record AllFeatureStatuses_v2(
    [property: JsonPropertyName("Service")] string Service,
    [property: JsonPropertyName("Open")] Feature[] Open,
    [property: JsonPropertyName("Closed")] Feature[] Closed);

internal sealed record Feature([property: JsonPropertyName("FeatureName")] string FeatureName);

/// <param name="Platform">The kind of client that it is open for.</param>
internal sealed record FeatureIsOpen(
    [property: JsonPropertyName("Feature")] Feature Feature,
    [property: JsonPropertyName("Platform")] string? Platform);

/// <param name="Platform">The kind of client that it is closed for.</param>
internal sealed record FeatureIsClosed(
    [property: JsonPropertyName("Feature")] Feature Feature,
    [property: JsonPropertyName("reason")] LocalizableText Reason,
    [property: JsonPropertyName("Platform")] string? Platform);
