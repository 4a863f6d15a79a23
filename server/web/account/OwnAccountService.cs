using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.conversations.featureSwitches;
using vantrel.server.friends;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.web.account;

/// <summary>What players can have done with the accounts that they have.</summary>
internal sealed class OwnAccountService : AccountWebService
{
    public override void Map(IEndpointRouteBuilder routes, LocalServer server)
    {
        routes.MapPost("/account/v1/unlinkNintendoAccount", context => answer(context, server, unlink));
        routes.MapPost("/account/v1/vantrel/unlinkXboxLiveAccount", context => answer(context, server, unlink));
        routes.MapPost("/account/v1/vantrel/sendInvitationEmail", context => answer(context, server, invite));
        routes.MapGet("/account/v1/resendVerifyEmail", context => answer(context, server, verify));
        routes.MapGet("/prod/account/v2/requestaccountdelete", context => answer(context, server, delete));
    }

    /// <summary>Nobody gets mail from this machine, and the player is told so. "/control" shows what would have been sent.</summary>
    private static object invite(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body)
    {
        var invitation = (Invitation)Json.Read("sendInvitationEmail", body, typeof(Invitation));
        var inviter = server.Tokens.Check(invitation.From);

        if (server.Features.IsClosed("FriendReferral"))
        {
            throw new AccountServiceException(403, new AccountServiceError(3, "Nobody can be invited now.", Features.Closed));
        }

        if (!invitation.To.Contains('@'))
        {
            throw new AccountServiceException(400, new AccountServiceError(1, "That is no e-mail address.", "referral.email.address"));
        }

        server.TakeLetter($"an invitation to {invitation.To} from {People.NameOf(inviter)}: {invitation.Message}");
        throw new AccountServiceException(501, new AccountServiceError(2, "This server sends no mail.", "referral.email.none"));
    }

    /// <summary>Accounts here never belong to one of another system.</summary>
    private static object unlink(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body) => new { };

    private static object delete(LocalServer server, HttpContext context, ReadOnlyMemory<byte> body)
    {
        var account = signedIn(server, context);

        // Others would wait for them.
        TournamentRuns.Of(account).ForEach(run => server.Tournaments.GiveUp(account, run.ID));
        server.Accounts.Close(account);
        server.Registry.DeleteIfClosed(account);
        return new { };
    }

    /// <summary>
    /// No mail leaves this machine: whoever wants another one, and shows that the account is theirs, counts as if they had followed its link.
    /// </summary>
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
        (PlatformToken)Json.Read(
            "vrk_platform_token", Encoding.UTF8.GetBytes(context.Request.Headers["vrk_platform_token"].ToString()), typeof(PlatformToken)));

    /// <param name="Locale">The language of what else the mail says.</param>
    private sealed record Invitation(PlatformToken From, string To, string Message, string Locale);
}
