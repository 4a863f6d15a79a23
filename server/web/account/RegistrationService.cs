using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.friends;
using vantrel.server.situations;
using vantrel.server.wire;

namespace vantrel.server.web.account;

/// <summary>Makes accounts, also of guests, who keep all that they have; and what players can have done with theirs.</summary>
internal sealed class RegistrationService : AccountWebService
{
    public override void Map(IEndpointRouteBuilder routes, LocalServer server)
    {
        routes.MapPost("/account/v1/vantrel/registerGuestAccount", context => answer(context, server, registerGuest));
        routes.MapPost("/account/v1/vantrel/create", context => answer(context, server, create));
        routes.MapPost("/account/v1/unlinkNintendoAccount", context => answer(context, server, unlink));
        routes.MapPost("/account/v1/vantrel/unlinkXboxLiveAccount", context => answer(context, server, unlink));
        routes.MapPost("/account/v1/vantrel/sendInvitationEmail", context => answer(context, server, invite));
        routes.MapGet("/account/v1/resendVerifyEmail", context => answer(context, server, verify));
        routes.MapGet("/prod/account/v2/requestaccountdelete", context => answer(context, server, delete));
    }

    /// <summary>Makes an account for somebody who registers. None if the name is taken, or if it or the password won't do.</summary>
    public static Account? Make(LocalServer server, string username, string password, string screenName)
    {
        if (!isAllowed(username, password, screenName) || server.Accounts.MakeNew(username, password, server.FirstSituation) is not { } account)
        {
            return null;
        }

        account.Write(new GameAttribute(AccountAttributes.ScreenName, screenName));
        account.SetNote(Accounts.AwaitsVerification, true);
        return account;
    }

    private static object registerGuest(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body)
    {
        var request = (GuestRegistration)Json.Read("registerGuestAccount", body, typeof(GuestRegistration));
        var guest = server.Tokens.Check(request.Token);

        if (!guest.Read<bool>(AccountAttributes.IsGuest))
        {
            throw new AccountServiceException(403, new AccountServiceError(5, "This account is registered already.", "error.accounts.registered"));
        }

        var wanted = request.Data;
        check(wanted.Username, wanted.Password, wanted.ScreenName);
        return server.Tokens.Issue(server.Accounts.Register(guest, wanted.Username, wanted.Password, wanted.ScreenName) ?? throw taken());
    }

    /// <summary>Nobody gets mail from this machine: "/control" shows it.</summary>
    private static object invite(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body)
    {
        using var request = JsonDocument.Parse(body);
        string read(string name) => request.RootElement.GetProperty(name).GetString() ?? "";

        var inviter = server.Tokens.Check((PlatformToken)Json.Read("from", Encoding.UTF8.GetBytes(request.RootElement.GetProperty("from").GetRawText()), typeof(PlatformToken)));

        if (!read("to").Contains('@'))
        {
            throw new AccountServiceException(400, new AccountServiceError(1, "That is no e-mail address.", "error.accounts.address"));
        }

        server.TakeLetter($"an invitation to {read("to")} from {People.NameOf(inviter)}: {read("message")}");
        return "OK";
    }

    /// <summary>Accounts here never belong to one of another system.</summary>
    private static object unlink(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body) => new { };

    private static object create(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body)
    {
        var wanted = (Registration)Json.Read("create", body, typeof(Registration));
        check(wanted.Username, wanted.Password, wanted.ScreenName);
        return server.Tokens.Issue(Make(server, wanted.Username, wanted.Password, wanted.ScreenName) ?? throw taken());
    }

    private static object delete(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body)
    {
        var account = signedIn(server, context);
        server.Accounts.Close(account);

        if (!server.Registry.IsPlaying(account))
        {
            server.Accounts.DeleteIfClosed(account);
        }

        return new { };
    }

    /// <summary>No mail leaves this machine: whoever wants another one, and shows that the account is theirs, counts as if they had followed its link.</summary>
    private static object verify(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body)
    {
        var account = signedIn(server, context);

        if (context.Request.Query["accountID"] != account.ID.ToString())
        {
            throw new RefusedException(Tokens.Unknown);
        }

        account.SetNote(Accounts.AwaitsVerification, false);
        return "OK";
    }

    /// <summary>Whose client asks, by the proof in the request's header.</summary>
    private static Account signedIn(LocalServer server, HttpContext context) => server.Tokens.Check(
        (PlatformToken)Json.Read("vrk_platform_token", Encoding.UTF8.GetBytes(context.Request.Headers["vrk_platform_token"].ToString()), typeof(PlatformToken)));

    private static Task answer(HttpContext context, LocalServer server, Func<LocalServer, HttpContext, ReadOnlyMemory<byte>, object> work) =>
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
                throw new AccountServiceException(403, new AccountServiceError(1, "The player could not be recognised.", refused.Message));
            }
        });

    private static void check(string username, string password, string screenName)
    {
        if (!isAllowed(username, password, screenName))
        {
            throw new AccountServiceException(403, new AccountServiceError(6, "The name or the password won't do.", "error.accounts.wontDo"));
        }
    }

    /// <summary>Accounts named like situations begin anew whenever a developer signs in to them.</summary>
    private static bool isAllowed(string username, string password, string screenName) =>
        username.Length is > 0 and <= 100 && !Situation.All.Keys.Contains(username, StringComparer.OrdinalIgnoreCase) && Passwords.IsAllowed(password) && People.IsAllowed(screenName);

    private static AccountServiceException taken() =>
        new(403, new AccountServiceError(4, "There is an account with this address.", "error.accounts.taken"));

    /// <param name="UniqueID">The secret that proves the guest of the device. The token says as much.</param>
    private sealed record GuestRegistration(
        [property: JsonPropertyName("uniqueID")] string UniqueID, GuestData Data, PlatformToken Token);

    private sealed record GuestData(
        [property: JsonPropertyName("FullName")] string FullName,
        string Username,
        string Password,
        [property: JsonPropertyName("ScreenName")] string ScreenName,
        [property: JsonPropertyName("Language")] string Language,
        [property: JsonPropertyName("AllowMerge")] bool AllowMerge);

    private sealed record Registration(
        [property: JsonPropertyName("FullName")] string FullName,
        string Username,
        string Password,
        [property: JsonPropertyName("ScreenName")] string ScreenName,
        [property: JsonPropertyName("Language")] string Language);
}
