using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace vantrel.server.web.config;

/// <summary>Tells clients what is different from the usual, before anybody signs in.</summary>
internal sealed class ClientConfig : WebService
{
    public override void Map(IEndpointRouteBuilder routes, LocalServer server) =>
        routes.MapGet("/config/client.cfg", context => context.Response.WriteAsync(server.ClientConfig));
}
