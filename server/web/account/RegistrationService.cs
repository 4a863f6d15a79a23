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

/// <summary>Makes accounts, also of guests, who keep all that they have. Guests who have an account already can go on with that one.</summary>
internal sealed class RegistrationService : AccountWebService
{
    public override void Map(IEndpointRouteBuilder routes, LocalServer server)
    {
        routes.MapPost("/account/v1/vantrel/registerGuestAccount", context => answer(context, server, registerGuest));
        routes.MapPost("/account/v1/vantrel/create", context => answer(context, server, create));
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
        var wanted = request.Data;

        if (!guest.Read<bool>(AccountAttributes.IsGuest))
        {
            // Whoever didn't hear that it worked asks again.
            return ownOf(server, wanted.Username, wanted.Password)?.ID == guest.ID
                ? server.Tokens.Issue(guest)
                : throw new AccountServiceException(403, new AccountServiceError(5, "This account is registered already.", "error.accounts.registered"));
        }

        check(wanted.Username, wanted.Password, wanted.ScreenName);
        return server.Tokens.Issue(
            server.Accounts.Register(guest, wanted.Username, wanted.Password, wanted.ScreenName)
            ?? (wanted.AllowMerge && ownOf(server, wanted.Username, wanted.Password) is { } own ? AccountService.Admit(own) : throw taken()));
    }

    private static object create(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body)
    {
        var wanted = (Registration)Json.Read("create", body, typeof(Registration));
        check(wanted.Username, wanted.Password, wanted.ScreenName);

        // Whoever has the account already, or didn't hear that it was made, goes on with it.
        return server.Tokens.Issue(
            Make(server, wanted.Username, wanted.Password, wanted.ScreenName)
            ?? (ownOf(server, wanted.Username, wanted.Password) is { } own ? AccountService.Admit(own) : throw taken()));
    }

    /// <summary>The account that has the name already, if whoever wants it knows its password.</summary>
    private static Account? ownOf(LocalServer server, string username, string password) =>
        server.Accounts.Find(username) is { } known && server.Accounts.IsOpenedBy(password, known) ? known : null;

    private static void check(string username, string password, string screenName)
    {
        if (!isAllowed(username, password, screenName))
        {
            throw new AccountServiceException(403, new AccountServiceError(6, "The name or the password won't do.", "error.accounts.wontDo"));
        }
    }

    /// <summary>Accounts named like situations begin anew whenever a developer signs in to them. Names with spaces are the server's own.</summary>
    private static bool isAllowed(string username, string password, string screenName) =>
        username.Length is > 0 and <= 100
            && !username.Any(char.IsWhiteSpace)
            && !Situation.All.Keys.Contains(username, StringComparer.OrdinalIgnoreCase)
            && Passwords.IsAllowed(password)
            && People.IsAllowed(screenName);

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
