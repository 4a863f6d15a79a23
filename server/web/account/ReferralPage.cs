/*
 * Serves a registration form at one path and takes it back there. GET puts the inviter's ID from
 * the query into a hidden field; POST reads it from the form, makes the account through
 * RegistrationService.Make and notes the inviter on it. The ID travels only in the page, so show
 * needs it again when the form is shown after a refusal.
 */
using System.Text.Encodings.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using vantrel.server.accounts;
using vantrel.server.friends;

namespace vantrel.server.web.account;

/// <summary>The page to which players lead their friends: whoever registers there counts for them.</summary>
internal sealed class ReferralPage : WebService
{
    private const string path = "/sorvane/register/";

    public override void Map(IEndpointRouteBuilder routes, LocalServer server)
    {
        routes.MapGet(path, static context => show(context, "Somebody wants to play with you.", context.Request.Query["ref"].ToString()));
        routes.MapPost(path, async context =>
        {
            // A body that is no form counts as an empty one. Its empty name makes Make return
            // null, so the visitor gets the 403 page.
            var form = context.Request.HasFormContentType ? await context.Request.ReadFormAsync(context.RequestAborted) : FormCollection.Empty;
            var friend = form["ref"].ToString();

            if (RegistrationService.Make(server, form["address"].ToString(), form["password"].ToString(), form["name"].ToString()) is not { } account)
            {
                context.Response.StatusCode = StatusCodes.Status403Forbidden;
                await show(context, "That name, address or password won’t do, or somebody has it already.", friend);
                return;
            }

            // The account exists by now: a missing, malformed or unknown ID only leaves out the
            // note, and the registration still succeeds.
            if (Guid.TryParse(friend, out var id) && server.Accounts.Find(id) is not null)
            {
                account.SetNote(Referral.BroughtBy, id);
            }

            await context.Response.WriteAsync("Welcome! Start the game and sign in.", context.RequestAborted);
        });
    }

    private static Task show(HttpContext context, string words, string friend)
    {
        context.Response.ContentType = "text/html; charset=utf-8";
        // friend comes from the request and is encoded for its attribute; words goes in as it
        // stands, so callers pass fixed text.
        return context.Response.WriteAsync(
            $"""
            <!doctype html><meta charset="utf-8"><title>Register</title><p>{words}</p>
            <form method="post"><input type="hidden" name="ref" value="{HtmlEncoder.Default.Encode(friend)}">
            <p><label>Name, {People.Shortest} to {People.Longest} letters or digits, no spaces <input name="name"></label>
            <p><label>E-mail <input name="address" type="email"></label>
            <p><label>Password, {Passwords.Shortest} or more, with a–z, A–Z and 0–9 <input name="password" type="password"></label>
            <p><button>Register</button></form>
            """,
            context.RequestAborted);
    }
}
