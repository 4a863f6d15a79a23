/*
 * Posts empty, mismatched and broken bodies to a locally started server and demands a status below
 * 500 for each. xUnit builds a new instance per path, so each path has a server of its own, which
 * Dispose stops after the sixteen posts: eight bodies under two content types.
 */
using System.Net;
using System.Net.Http.Headers;

namespace vantrel.server.tests.web;

public sealed class NonsenseTests : IDisposable
{
    private static readonly string[] bodies = ["", "null", "[]", "{}", "[1]", "\"\"", """{"from":null,"timestamp":"now"}""", "{"];

    private readonly LocalServer server = LocalServer.Start(new() { IsForDevelopers = true });

    public void Dispose() => server.Dispose();

    /// <summary>Anybody can ask. That is their fault, and not the server's.</summary>
    [Theory]
    [InlineData("/account/v1/vantrel/auth")]
    [InlineData("/account/v1/vantrel/guest")]
    [InlineData("/account/v1/vantrel/googleplay")]
    [InlineData("/account/v1/vantrel/create")]
    [InlineData("/account/v1/vantrel/registerGuestAccount")]
    [InlineData("/account/v1/vantrel/sendInvitationEmail")]
    [InlineData("/account/v1/fetchStreamRanks")]
    [InlineData("/acascwb/y0/9h3d1o9g-8f4t-1w5n-6s72-5g4k2d9b5v84/rgvksdDsukgdbm")]
    [InlineData("/collector/v1/start")]
    [InlineData("/prod/notifications/v1/submitfeedback?client=Vantrel")]
    [InlineData("/sorvane/register/")]
    public async Task WhatMakesNoSense_IsRefused(string path)
    {
        foreach (var type in (string[])["application/json", "application/x-www-form-urlencoded"])
        {
            foreach (var body in bodies)
            {
                using var content = new StringContent(body, new MediaTypeHeaderValue(type));
                var (status, _) = await Web.Post(server, path, content);
                // A success passes too. The message is built even then, so it has to work without
                // any complaint: TakeLast(1) yields nothing from an empty list, where Last would
                // throw.
                Assert.True(status < HttpStatusCode.InternalServerError, $"{body} as {type}: {status}. {string.Join('\n', server.Complaints.TakeLast(1))}");
            }
        }
    }
}
