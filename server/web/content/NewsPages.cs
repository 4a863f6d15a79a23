using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.FileProviders;
using vantrel.server.content;
using vantrel.server.news;
using vantrel.server.wire;

namespace vantrel.server.web.content;

/// <summary>Offers the pictures of the news, and the news themselves in the form that clients ask for while the newer ones are closed.</summary>
internal sealed class NewsPages : WebService
{
    public override void Map(IEndpointRouteBuilder routes, LocalServer server)
    {
        // Content of one's own may have only texts. Nothing outside these folders is given, whatever the path says.
        PhysicalFileProvider[] folders =
        [
            .. new[] { server.Settings.ContentFolder, ContentFolder.Shipped }
                .OfType<string>()
                .Select(static folder => Path.Combine(folder, "news"))
                .Where(Directory.Exists)
                .Select(static folder => new PhysicalFileProvider(folder)),
        ];
        routes.MapGet("/news/{name}", context => sendPicture(context, folders));

        foreach (var (path, kind) in new[]
        {
            ("motd", MessageOfTheDayV3.Standard),
            ("maintenance", MessageOfTheDayV3.Maintenance),
            ("additional-tiles", MessageOfTheDayV3.Landing),
        })
        {
            routes.MapGet(
                $"/{path}/v1", context => context.Response.Body.WriteAsync(Json.Write(MessageOfTheDayV3.Of(kind, server)), context.RequestAborted).AsTask());
        }
    }

    private static Task sendPicture(HttpContext context, PhysicalFileProvider[] folders)
    {
        var name = (string)context.GetRouteValue("name")!;
        var found = folders.Select(folder => folder.GetFileInfo(name)).FirstOrDefault(static file => file.Exists);
        var answer = found is { PhysicalPath: { } path } && path.EndsWith(".jpg", StringComparison.Ordinal)
            ? Results.File(path, "image/jpeg")
            : Results.NotFound();
        return answer.ExecuteAsync(context);
    }
}
