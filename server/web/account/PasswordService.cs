using System.Text.Json.Serialization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.conversations.connection;
using vantrel.server.wire;

namespace vantrel.server.web.account;

/// <summary>
/// Changes players' passwords, also forgotten ones. Others than this would send a link for that; no mail leaves this machine, so it answers with the
/// proof that would be in the link, and only the game in which it runs. A refusal is the key of a text for the player.
/// </summary>
internal sealed class PasswordService : AccountWebService
{
    public override void Map(IEndpointRouteBuilder routes, LocalServer server)
    {
        routes.MapPost("/account/v2/{id:guid}/changePassword", context => answer(context, server, change, asText));
        routes.MapGet("/account/v1/vantrel/recoverPassword", context => recover(context, server));
        routes.MapPost("/account/v1/vantrel/newPassword", context => answer(context, server, choose, asText));
    }

    private static object asText(string reason) => reason;

    private static async Task recover(HttpContext context, LocalServer server)
    {
        if (server.Owner?.Opens(context.Request) == true)
        {
            await context.Response.WriteAsync(server.Recovery.Begin(context.Request.Query["username"].ToString()), context.RequestAborted);
        }
    }

    private static object change(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body)
    {
        var change = (PasswordChange)Json.Read("changePassword", body, typeof(PasswordChange));
        var account = server.Tokens.Check(change.Token);

        if (account.ID.ToString() != (string?)context.GetRouteValue("id") || !server.Accounts.IsOpenedBy(change.OldPassword, account))
        {
            // Whoever didn't hear that it worked asks again.
            if (server.Accounts.IsOpenedBy(change.NewPassword, account))
            {
                return "";
            }

            throw new RefusedException("landing.passwordchange.oldwrong");
        }

        check(change.NewPassword);
        server.Accounts.SetPassword(account, change.NewPassword, kept: change.Token.Timestamp);
        return "";
    }

    private static object choose(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body)
    {
        var wanted = (NewPassword)Json.Read("newPassword", body, typeof(NewPassword));
        check(wanted.Password);
        var account = server.Recovery.Finish(wanted.Username, wanted.Proof, wanted.Password) ?? throw new RefusedException("passwordRecovery.unknown");
        server.Registry.Of(account)?.End("Only a new password opens the account.", new AccountDuplicateLogin());
        return "";
    }

    private static void check(string password)
    {
        if (!Passwords.IsAllowed(password))
        {
            throw new RefusedException("registration.password");
        }
    }

    private sealed record PasswordChange(
        PlatformToken Token,
        [property: JsonPropertyName("old_password")] string OldPassword,
        [property: JsonPropertyName("new_password")] string NewPassword);

    /// <param name="Username">As in the request for the proof.</param>
    private sealed record NewPassword(string Username, string Proof, [property: JsonPropertyName("new_password")] string Password);
}
