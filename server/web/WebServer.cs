/*
 * Hosts the web services with Kestrel on the loopback address, over TLS only. The constructor
 * builds the whole pipeline: complaints outermost, then misbehaviour, then the wait for the server
 * to be complete, then routing to the paths that the services have mapped. A request passes
 * through them in that order and exceptions come back the other way, so the order of registration
 * matters. Start opens the port, and Port can be read only after that.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using vantrel.server.certificates;
using vantrel.server.lines;
using vantrel.server.web.content;
using vantrel.server.wire;

namespace vantrel.server.web;

/// <summary>Serves all web services on one port, encrypted.</summary>
internal sealed class WebServer
{
    /// <summary>How long it takes to notice that a silence is over.</summary>
    private static readonly TimeSpan silencePause = TimeSpan.FromMilliseconds(20);

    private readonly WebApplication application;

    public WebServer(int port, Task<CertificateAuthority> authority, LocalServer server)
    {
        // The empty builder reads no files and variables of whatever program the server runs in.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddRoutingCore().AddSingleton<IHostLifetime, GuestLifetime>();
        builder.WebHost.UseKestrelCore().UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            // 1,048,576 bytes. Reading a longer body throws a BadHttpRequestException with status
            // 413, which complain passes on as the answer's status.
            kestrel.Limits.MaxRequestBodySize = 1 << 20;
            // The authority is awaited for each connection and not here, so the port can open
            // while the certificate is still being made; handshakes wait for it.
            kestrel.Listen(IPAddress.Loopback, port, listening => listening.UseHttps(new TlsHandshakeCallbackOptions
            {
                OnConnection = async _ => (await authority).Tls,
            }));
        });

        application = builder.Build();
        application.Use((context, next) => complain(server.Journal, context, next));
        application.Use((context, next) => misbehave(server.Web, context, next));
        application.Use(async (context, next) =>
        {
            // Content is served while the rest of the server is still getting ready; requests for
            // other paths are held until it is.
            if (!ContentHost.Serves(context.Request.Path))
            {
                await server.WhenComplete;
            }

            await next(context);
        });
        // Called here so that paths are matched after the three steps above. Left out, the
        // framework would put matching in front of them.
        application.UseRouting();

        foreach (var service in Parts.Find<WebService>())
        {
            service.Map(application, server);
        }
    }

    /// <summary>
    /// Kestrel fills in the addresses when it binds, so Single fails before Start. It holds
    /// afterwards because there is one Listen call. With port 0 this is the port that the system
    /// chose.
    /// </summary>
    public int Port => new Uri(application.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.Single()).Port;

    public Task Start() => application.StartAsync();

    public ValueTask Stop() => application.DisposeAsync();

    /// <summary>
    /// Whoever runs the server hears of requests that make no sense, and of its own faults, but not of clients that go away.
    /// </summary>
    private static async Task complain(Journal journal, HttpContext context, RequestDelegate next)
    {
        try
        {
            await next(context);
        }
        catch (Exception wrong) when (wrong is not OperationCanceledException && !context.RequestAborted.IsCancellationRequested)
        {
            var status = wrong switch
            {
                BadHttpRequestException request => request.StatusCode,
                InvalidDataException or NonsenseException => StatusCodes.Status400BadRequest,
                _ => StatusCodes.Status500InternalServerError,
            };
            // For a bad request the message is enough; for a fault of the server the whole
            // exception is written, with its stack trace. The client gets just the status.
            journal.Complain("web", $"{context.Request.Path}: {(status < 500 ? wrong.Message : $"the server failed: {wrong}")}");

            if (context.Response.HasStarted)
            {
                // Only a broken connection still says that the answer is not whole.
                throw;
            }

            context.Response.StatusCode = status;
        }
    }

    private static async Task misbehave(Misbehaviour misbehaviour, HttpContext context, RequestDelegate next)
    {
        // Whoever controls the server must always reach it.
        if (context.Request.Path.StartsWithSegments("/control"))
        {
            // Segments are compared whole: /control and /control/x come here, /controls doesn't.
            await next(context);
            return;
        }

        while (misbehaviour.Silent)
        {
            // The state is polled, so a silence can end at any time. If the client leaves first,
            // the delay throws a cancellation, which complain lets pass without a report.
            await Task.Delay(silencePause, context.RequestAborted);
        }

        await Task.Delay(misbehaviour.Delay, context.RequestAborted);

        if (misbehaviour.Refusal is { } reason)
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            await context.Response.WriteAsync(reason, context.RequestAborted);
            return;
        }

        // Set after the refusal has been dealt with, so the reason above goes out whole and only
        // answers of the services can be cut.
        context.Response.Body = new CutBody(context, misbehaviour);
        await next(context);
    }
}
