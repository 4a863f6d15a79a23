using System.Text;
using Microsoft.AspNetCore.Http;
using vantrel.server.conversations;
using vantrel.server.wire;

namespace vantrel.server.web.account;

/// <summary>A part of the account service. It answers with a record, or says why it refuses.</summary>
internal abstract class AccountWebService : WebService
{
    /// <param name="context">Who asks.</param>
    /// <param name="server">Hears of refusals.</param>
    /// <param name="work">Gives the answer, or throws an <see cref="AccountServiceException"/>.</param>
    protected static async Task answer(HttpContext context, LocalServer server, Func<Task<object>> work)
    {
        var (status, body) = (StatusCodes.Status200OK, null as object);

        try
        {
            body = await work();
        }
        catch (AccountServiceException refused)
        {
            server.Journal.Talk("account service", $"refuses: {refused.Message}");
            (status, body) = (refused.Status, refused.Body);
        }

        context.Response.StatusCode = status;
        context.Response.ContentType = body is string ? "text/plain" : "application/json";
        await context.Response.Body.WriteAsync(body is string text ? Encoding.UTF8.GetBytes(text) : Json.Write(body), context.RequestAborted);
    }

    /// <inheritdoc cref="answer(HttpContext, LocalServer, Func{Task{object}})"/>
    /// <param name="work">Is given the whole body, and may also refuse the player.</param>
    /// <param name="refuse">Makes the answer to them of the reason; null for the usual record.</param>
    protected static Task answer(
        HttpContext context, LocalServer server, Func<LocalServer, HttpContext, ReadOnlyMemory<byte>, object> work, Func<string, object>? refuse = null) =>
        answer(context, server, async () =>
        {
            var body = new MemoryStream();
            await context.Request.Body.CopyToAsync(body, context.RequestAborted);

            try
            {
                return work(server, context, body.ToArray());
            }
            catch (RefusedException refused)
            {
                throw new AccountServiceException(403, (refuse ?? unknown)(refused.Message));
            }
        });

    private static AccountServiceError unknown(string reason) => new(1, "The player could not be recognised.", reason);
}
