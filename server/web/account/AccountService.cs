/*
 * Answers three POST paths that take a form and give back a token: one for a user name with a
 * password, one for guests, one for players of the games service. Each path names its fields and a
 * method that finds the account; answer checks the form, calls that method and has a token issued
 * for the result. Whatever stands in the way is thrown as an AccountServiceException with an HTTP
 * status, so no token is issued then.
 */
using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.situations;

namespace vantrel.server.web.account;

/// <summary>Gives players the tokens with which they sign in to the game.</summary>
internal sealed class AccountService : AccountWebService
{
    public override void Map(IEndpointRouteBuilder routes, LocalServer server)
    {
        // The order of the names is the order in which the method finds the values: the user name
        // is fields[0], the password fields[1]. Change both together.
        routes.MapPost("/account/v1/vantrel/auth", context => answer(context, server, signIn, "username", "password"));
        routes.MapPost("/account/v1/vantrel/guest", context => answer(context, server, guest, "uniqueID"));
        routes.MapPost("/account/v1/vantrel/googleplay", context => answer(context, server, gamesService, "gpID", "gpTicket"));
    }

    /// <summary>Lets somebody in who has proved that the account is theirs, unless there is something against them.</summary>
    public static Account Admit(Account account) => account.Note<AccountState>(nameof(AccountState)) switch
    {
        AccountState.Open => account,
        AccountState.Banned => throw new AccountServiceException(403, "Account is banned."),
        AccountState.Locked => throw new AccountServiceException(403, "Account is locked."),
        AccountState.EmailNotVerified =>
            throw new AccountServiceException(401, new AccountServiceError(2, "The e-mail address is not verified.", "error.accounts.emailNotVerified")),
        _ => throw new AccountServiceException(403, new AccountServiceError(
            3, "The game is not available in your region. <a href='https://localhost/regions'>Where it is</a>", "error.accounts.region",
            "https://localhost/regions")),
    };

    private static Account signIn(LocalServer server, string[] fields)
    {
        var (username, password) = (fields[0], fields[1]);

        // A test account, in the same state at every sign-in.
        if (server.Settings.IsForDevelopers && password == LocalServer.TestPassword && Situation.All.ContainsKey(username))
        {
            // Has to come before SignIn, which is then given the same name and password. The name
            // also picks the situation, so only names of known situations get here.
            server.MakeAccount(username, password, username);
        }

        var account = server.Accounts.SignIn(username, password)
            ?? throw new AccountServiceException(403, new AccountServiceError(1, "The user name or the password is wrong.", "error.accounts.wrongPassword"));
        // Done once the password has proved right but before Admit, so it also happens for an
        // account that is then turned away, such as a banned one.
        server.Accounts.ForgetDevice(account);
        return Admit(account);
    }

    /// <summary>The phone's games service vouches for the player, as a partner's account service does.</summary>
    private static Account gamesService(LocalServer server, string[] fields)
    {
        try
        {
            // NumberStyles.None takes digits alone: "42" is accepted, while "-42", " 42" and
            // numbers too large for a long are answered with 400. That exception isn't a
            // RefusedException, so the catch below leaves it as it is.
            return long.TryParse(fields[0], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
                ? server.Tokens.CheckForPartner(number, fields[1])
                : throw new AccountServiceException(400, $"{fields[0]} is no player of the games service.");
        }
        catch (RefusedException)
        {
            // Carries the same number and key as a wrong password in signIn; only the message
            // differs.
            throw new AccountServiceException(403, new AccountServiceError(1, "The games service doesn't know this player.", "error.accounts.wrongPassword"));
        }
    }

    private static Account guest(LocalServer server, string[] fields) => server.Accounts.Guest(fields[0], server.FirstSituation);

    private static Task answer(HttpContext context, LocalServer server, Func<LocalServer, string[], Account> find, params string[] fields) =>
        answer(context, server, async () =>
        {
            // Checked first because ReadFormAsync throws an InvalidOperationException for other
            // content types, which would not tell the client what is wrong.
            if (!context.Request.HasFormContentType)
            {
                throw new AccountServiceException(400, "A form is missing.");
            }

            var form = await context.Request.ReadFormAsync(context.RequestAborted);
            // A field counts only if it was sent exactly once and isn't empty:
            // "username=a&username=b" fails just as "username=" does. The first such field in the
            // order of the names is the one reported, and find never sees a missing value.
            var values = Array.ConvertAll(fields, field => form.TryGetValue(field, out var given) && given is [{ Length: > 0 } value]
                ? value
                : throw new AccountServiceException(400, $"The form needs a {field}."));

            return server.Tokens.Issue(find(server, values));
        });
}
