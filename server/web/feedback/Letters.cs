/*
 * Accepts feedback posted over HTTP, hands it to the server as one text and notes its first line
 * in the journal. A wrong client or malformed body ends in an InvalidDataException; success
 * answers 204 without a body.
 */
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace vantrel.server.web.feedback;

/// <summary>Takes what players write to the makers of the game. "/control" shows it.</summary>
internal sealed class Letters : WebService
{
    public override void Map(IEndpointRouteBuilder routes, LocalServer server) =>
        routes.MapPost("/prod/notifications/v1/submitfeedback", context => take(context, server));

    private static async Task take(HttpContext context, LocalServer server)
    {
        // Checked before the body is read, so a request without this exact value costs no parsing.
        if (context.Request.Query["client"] != "Vantrel")
        {
            throw new InvalidDataException("Feedback comes from no known game.");
        }

        try
        {
            using var letter = await JsonDocument.ParseAsync(context.Request.Body, cancellationToken: context.RequestAborted);
            // JSON null becomes an empty text, but a missing member throws KeyNotFoundException
            // and a number InvalidOperationException, which the catch below turns into
            // InvalidDataException.
            string read(string name) => letter.RootElement.GetProperty(name).GetString() ?? "";
            var text = $"{read("ScreenName")} ({read("Email")}, version {read("Version")}): {read("Text")}";
            server.TakeLetter(text);

            // What friends have said to each other may follow.
            server.Journal.Note("feedback", text.Split('\n')[0]);
            context.Response.StatusCode = StatusCodes.Status204NoContent;
        }
        catch (Exception wrong) when (wrong is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            throw new InvalidDataException($"The feedback makes no sense: {wrong.Message}");
        }
    }
}
