using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace vantrel.server.web.store;

/// <summary>Stands for the page from which players get the game.</summary>
internal sealed class StorePage : WebService
{
    public override void Map(IEndpointRouteBuilder routes, LocalServer server) =>
        routes.MapGet("/store/vantrel", static context => context.Response.WriteAsync("This is where players get the game and rate it."));
}
