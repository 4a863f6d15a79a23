using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.FileProviders;

namespace vantrel.server.web.content;

/// <summary>Offers packed content for download: bundles, what lists them, their versions, and expansion files.</summary>
internal sealed class ContentHost : WebService
{
    private static readonly string[] kinds = ["bundles-2", "bundlelists", "obb"];

    /// <summary>Whether the path is one of this service, which needs nothing of the server but its folder.</summary>
    public static bool Serves(PathString path) => Array.Exists(kinds, kind => path.StartsWithSegments("/" + kind));

    public override void Map(IEndpointRouteBuilder routes, LocalServer server)
    {
        if (server.Settings.HostFolder is not { } folder || !Directory.Exists(folder))
        {
            return;
        }

        // It gives nothing outside its folder, whatever the path says.
        var files = new PhysicalFileProvider(folder);

        foreach (var kind in kinds)
        {
            routes.MapGet($"/{kind}/{{**path}}", context => send(context, files, server.Journal));
        }
    }

    private static Task send(HttpContext context, PhysicalFileProvider files, Journal journal)
    {
        journal.Talk("content", $"GET {context.Request.Path}");
        var found = files.GetFileInfo(context.Request.Path);
        var answer = found is { Exists: true, PhysicalPath: { } path }
            ? Results.File(path, "application/octet-stream", enableRangeProcessing: true)
            : Results.NotFound();
        return answer.ExecuteAsync(context);
    }
}
