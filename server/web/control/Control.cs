/*
 * Runs commands against the live server over HTTP. Map puts the routes into one group whose filter
 * checks the key before a handler runs. POST handlers give their command to answer, which supplies
 * the route values and turns a FormatException or ArgumentException into a 400 with its message;
 * find, tell and number rely on that when they throw. Commands with a route of their own mostly
 * call the server directly, while the last route leaves the rest to tell, which cuts a session,
 * fails a match or changes a Misbehaviour.
 */
using System.Globalization;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using vantrel.server.accounts;
using vantrel.server.notifications;
using vantrel.server.sessions;

namespace vantrel.server.web.control;

/// <summary>Lets people and scripts make the server misbehave while it runs: see the help that it gives at "/control".</summary>
internal sealed class Control : WebService
{
    /// <summary>
    /// Written by hand and sent as it stands, so a new route in Map or case in tell needs its lines
    /// here too.
    /// </summary>
    private const string help = """
        POST /control/WHO/WHAT, or /control/WHO/WHAT/HOW

        WHO is a player's user name, "new" (all sessions that begin later), "gateway" or "web".
        WHAT is
          cut              break the line now (players only)
          cut-after N      break the line after N more bytes
          close-after N    end it cleanly there, which ends the session
          silent           say nothing until "behave"
          deaf             forget whatever is asked until "behave"
          late MS          answer so many milliseconds late
          repeat           send every frame twice
          refuse REASON    refuse whatever can be refused
          rubbish          send some random bytes
          fail             fail halfway in the match that is played (players only)
          behave           stop all this

        POST /control/PLAYER/tell/MESSAGE sends a message whose members are the JSON in the request's body, for example
          SystemMessage, NonPlaymatSystemMessage  {"message": "KEY OR WORDS"}
          SystemMessageULB                        {"message": {"token": "KEY", "bundle": {"en_US": "WORDS"}}}
          DynamicPages                            {"maintenance": [{"labels": {"NotificationBody": {"bundle": {"en_US": "WORDS"}}}}]}
        POST /control/PLAYER/notify/MESSAGE does the same with a message that waits until the client has dealt with it, also while the
          player is away.
        POST /control/PLAYER/give/CURRENCY/AMOUNT gives them gold, gems, shards, forgeTicket or draftTicket, or takes some if the amount is
          below zero.
        POST /control/PLAYER/partner tells with what somebody signs in who comes from a partner: ./play takes it as --partner-user and --partner-token.
        POST /control/PLAYER/days/NUMBER has them live so many days ahead, from the next sign-in on: there are other quests, and perhaps another season.
        POST /control/PLAYER/meet/OTHER/SECONDS calls them to a match against OTHER, or "computer", that begins by itself after so long.
        POST /control/PLAYER/watch/OTHER takes them to OTHER's match, as staff can be.
        POST /control/features/NAME/open or .../closed switches a feature for every client.
        POST /control/tournaments has all clients ask anew for the tournaments.
        POST /control/content reads all content files anew, packs what is packed, and tells every client what has changed.

        """;

    public override void Map(IEndpointRouteBuilder routes, LocalServer server)
    {
        // Without a key no route is mapped, so nothing here answers under /control.
        if (server.Control is not { } key)
        {
            return;
        }

        // The check belongs to the group: routes have to be added through control, not through
        // routes, to be covered by it.
        var control = routes.MapGroup("/control")
            .AddEndpointFilter((request, answer) => key.Opens(request.HttpContext.Request) ? answer(request) : new(Results.Unauthorized()));
        // A session whose Account is null is still listed as playing, but OfType drops it before
        // notices are gathered. A player with two notices gets two lines.
        control.MapGet("", context => context.Response.WriteAsync(
            help + string.Concat(server.Sessions.Select(static session => $"\nplaying: {session.Username}"))
                + string.Concat(server.Sessions.Select(static session => session.Account).OfType<Account>()
                    .SelectMany(static player => Notices.Of(player), static (player, notice) => $"\n{player.Username} has to see: {notice.Name}"))
                + string.Concat(server.Feedback.Select(static letter => $"\nwritten: {letter}"))));
        control.MapPost("/features/{name}/{state}", context => answer(context, route =>
            server.SwitchFeature(route("name"), route("state") switch
            {
                "open" => true,
                "closed" => false,
                _ => throw new FormatException("A feature is open or closed."),
            })));
        control.MapPost("/tournaments", context => answer(context, _ => server.RefreshTournaments()));
        control.MapPost("/content", context => answer(context, _ => server.ReadContent()));
        control.MapPost("/{who}/tell/{message}", async context =>
        {
            // Read before answer is called, because the command that answer runs is synchronous
            // and cannot await the body.
            var value = await new StreamReader(context.Request.Body).ReadToEndAsync();
            await answer(context, route => find(server, route("who")).Tell(route("message"), value));
        });
        control.MapPost("/{who}/notify/{message}", async context =>
        {
            var value = await new StreamReader(context.Request.Body).ReadToEndAsync();
            await answer(context, route => server.Notify(route("who"), route("message"), value));
        });
        // The sign is allowed here so that -50 can take currency away; the other routes accept
        // digits alone.
        control.MapPost("/{who}/give/{currency}/{amount}", context => answer(context, route =>
            server.Give(route("who"), route("currency"), number(route("amount"), NumberStyles.AllowLeadingSign))));
        control.MapPost("/{who}/partner", context =>
        {
            // The command fills this variable, and answer calls its last argument only after the
            // command has returned, so the proof is there when the response is written.
            var told = "";
            return answer(context, route => told = string.Create(CultureInfo.InvariantCulture, $"{server.PartnerProof(route("who"))}\n"), () => told);
        });
        control.MapPost("/{who}/days/{number}", context => answer(context, route => server.PassDays(route("who"), number(route("number")))));
        control.MapPost("/{who}/meet/{other}/{seconds}", context => answer(context, route =>
            server.SetMatch(route("who"), route("other") == "computer" ? null : route("other"), TimeSpan.FromSeconds(number(route("seconds"))))));
        control.MapPost("/{who}/watch/{other}", context => answer(context, route => server.HaveWatch(route("who"), route("other"))));
        // Routing prefers fixed segments to parameters, so this gets only what fits no route
        // above. POST /control/bob/give/gold lacks its amount and lands here, where tell has no
        // case for "give" and the answer is 400.
        control.MapPost("/{who}/{what}/{how?}", context => answer(context, route =>
            tell(server, route("who"), route("what"), route("how"))));
    }

    private static Session find(LocalServer server, string who) => server.SessionOf(who) ?? throw new FormatException($"{who} does not play.");

    private static void tell(LocalServer server, string who, string what, string how)
    {
        var session = server.SessionOf(who);
        // The three fixed words go before players' names and need no session. For another name,
        // find throws if nobody of that name plays, before the command itself is looked at.
        var misbehaviour = who switch
        {
            "new" => server.NewSessions,
            "gateway" => server.Gateway,
            "web" => server.Web,
            _ => find(server, who).Misbehaviour,
        };

        switch (what)
        {
            // Without a session the guard sends "cut", like "fail" below, on to the default case,
            // and the request ends in a 400.
            case "cut" when session is not null: session.Cut(); break;
            case "fail" when session is not null: server.FailMatch(who); break;
            case "cut-after": misbehaviour.EndAfter(number(how)); break;
            case "close-after": misbehaviour.EndAfter(number(how), cleanly: true); break;
            case "silent": misbehaviour.Silent = true; break;
            case "deaf": misbehaviour.Deaf = true; break;
            case "late": misbehaviour.Delay = TimeSpan.FromMilliseconds(number(how)); break;
            case "repeat": misbehaviour.Repeats = true; break;
            case "refuse": misbehaviour.Refusal = how; break;
            case "rubbish": misbehaviour.SendRubbish(RandomNumberGenerator.GetBytes(64)); break;
            case "behave": misbehaviour.Stop(); break;
            default: throw new FormatException($"{who} cannot be told to {what}. /control gives help.");
        }
    }

    /// <summary>
    /// With the default style only digits pass: "250" gives 250, while "-5", "1.5" and 2147483648,
    /// too large for an int, are refused. A HOW that was left out arrives as an empty text and is
    /// refused as well.
    /// </summary>
    private static int number(string text, NumberStyles style = NumberStyles.None) => int.TryParse(text, style, CultureInfo.InvariantCulture, out var number)
        ? number
        : throw new FormatException("A number is missing.");

    /// <summary>
    /// Runs act to its end before anything is written, so that the status can still become 400 when
    /// it throws. told replaces "done" and is called only after act has succeeded. Exceptions of
    /// other types go on to the caller.
    /// </summary>
    private static async Task answer(HttpContext context, Action<Func<string, string>> act, Func<string>? told = null)
    {
        try
        {
            // A route value that is absent, such as the optional HOW, becomes an empty string, so
            // commands need not deal with null.
            act(name => context.GetRouteValue(name) as string ?? "");
            await context.Response.WriteAsync(told?.Invoke() ?? "done\n");
        }
        catch (Exception wrong) when (wrong is FormatException or ArgumentException)
        {
            context.Response.StatusCode = 400;
            await context.Response.WriteAsync(wrong.Message + "\n");
        }
    }
}
