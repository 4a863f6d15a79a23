using Microsoft.AspNetCore.Routing;

namespace vantrel.server.web;

/// <summary>A service that clients reach over HTTP. Each class of this kind adds its own paths.</summary>
internal abstract class WebService
{
    /// <summary>
    /// Each path has to be answered by what takes the context, and nothing else: of other answers the framework makes code when the first
    /// client asks for anything, and every player waits for that.
    /// </summary>
    public abstract void Map(IEndpointRouteBuilder routes, LocalServer server);
}
