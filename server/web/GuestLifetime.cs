using Microsoft.Extensions.Hosting;

namespace vantrel.server.web;

/// <summary>Leaves the signals that end a program to the program in which the server runs. By default they would go nowhere.</summary>
internal sealed class GuestLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
