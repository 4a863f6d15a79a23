using System.Text.Json.Serialization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.wire;

namespace vantrel.server.web.account;

/// <summary>Changes players' passwords, and pretends to send them mail. A refusal is the key of a text for the player.</summary>
internal sealed class PasswordService : WebService
{
    public override void Map(IEndpointRouteBuilder routes, LocalServer server)
    {
        routes.MapPost("/account/v2/{id:guid}/changePassword", context => change(context, server));

        // Whoever is named: who has an account is nobody's business. No mail leaves this machine.
        routes.MapGet("/account/v1/vantrel/recoverPassword", static _ => Task.CompletedTask);
    }

    private static async Task change(HttpContext context, LocalServer server)
    {
        var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);

        try
        {
            var change = (PasswordChange)Json.Read("changePassword", body.ToArray(), typeof(PasswordChange));
            var account = server.Tokens.Check(change.Token);

            if (account.ID.ToString() != (string?)context.GetRouteValue("id") || server.Accounts.SignIn(account.Username, change.OldPassword) is null)
            {
                throw new RefusedException("landing.passwordchange.oldwrong");
            }

            if (!Passwords.IsAllowed(change.NewPassword))
            {
                throw new RefusedException("landing.passwordchange.newshort");
            }

            server.Accounts.SetPassword(account, change.NewPassword);
        }
        catch (Exception refused) when (refused is RefusedException or NonsenseException)
        {
            server.Journal.Talk("account service", $"keeps the password: {refused.Message}");
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            await context.Response.WriteAsync(refused.Message, context.RequestAborted);
        }
    }

    private sealed record PasswordChange(
        PlatformToken Token,
        [property: JsonPropertyName("old_password")] string OldPassword,
        [property: JsonPropertyName("new_password")] string NewPassword);
}
