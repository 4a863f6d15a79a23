using Microsoft.AspNetCore.Routing;

namespace vantrel.server.web;

/// <summary>A service that clients reach over HTTP. Each class of this kind adds its own paths.</summary>
internal abstract class WebService
{
    public abstract void Map(IEndpointRouteBuilder routes, LocalServer server);
}
