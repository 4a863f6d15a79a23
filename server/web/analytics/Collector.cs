/*
 * Accepts clients' reports by POST, checks them and notes them in the journal. Map passes requests
 * to take, which compares the name in the path with known before it parses the body, and then
 * requires a whole number as timestamp. A report that fails either check ends in an
 * InvalidDataException and isn't noted.
 */
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace vantrel.server.web.analytics;

/// <summary>Takes the reports that clients send about themselves, and writes them down.</summary>
internal sealed class Collector : WebService
{
    /// <summary>
    /// Names must match exactly, so "Start" is refused. A new kind of report has to be added here
    /// to be taken.
    /// </summary>
    private static readonly HashSet<string> known =
    [
        "start", "end", "bundleLoading", "loginStep", "reconnectData", "silentReconnectData", "networkHealth", "memoryWarning",
        "sceneChangeStart", "sceneChangePerformance", "optionPrefChanges", "sendRegistration", "rateThisAppChoice", "chapterBattleData", "onboarding",
        "failFeedbackData", "motdTile", "quilByteTile", "prelogincohort", "fbAnalytics", "eulaEntered", "switchCache", "notifications",
    ];

    public override void Map(IEndpointRouteBuilder routes, LocalServer server) =>
        routes.MapPost("/collector/v1/{report}", context => take(context, server.Journal));

    private static async Task take(HttpContext context, Journal journal)
    {
        var report = (string)context.GetRouteValue("report")!;

        if (!known.Contains(report))
        {
            throw new InvalidDataException($"There is no report \"{report}\".");
        }

        try
        {
            using var content = await JsonDocument.ParseAsync(context.Request.Body, cancellationToken: context.RequestAborted);
            // The value is thrown away, since reading it is the check. A missing member raises
            // KeyNotFoundException, a text in its place InvalidOperationException, and 1.5
            // FormatException, all of which the filter below catches.
            _ = content.RootElement.GetProperty("timestamp").GetInt64();

            // What somebody has entered to get an account is nobody else's business.
            journal.Note("analytics", report == "sendRegistration" ? report : $"{report} {JsonSerializer.Serialize(content)}");
        }
        catch (Exception wrong) when (wrong is JsonException or KeyNotFoundException or InvalidOperationException or FormatException)
        {
            throw new InvalidDataException($"The report makes no sense: {wrong.Message}");
        }

        // Clients take an empty answer for none.
        await context.Response.WriteAsync("taken");
    }
}
