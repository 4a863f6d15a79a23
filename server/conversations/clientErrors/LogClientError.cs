using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.clientErrors;

/// <summary>Something went wrong in the client. Whoever runs the server reads it at once.</summary>
internal sealed class LogClientError : Request
{
    public required string Name { get; init; }

    public required string Reason { get; init; }

    public bool UserData { get; init; }

    /// <summary>Such as the stack.</summary>
    public Dictionary<string, string?> DebugInfo { get; init; } = [];

    public required Guid LogID { get; init; }

    protected override void Answer(Session session, Account account)
    {
        session.Server.Journal.Complain(account.Username, $"{Name}: {Reason}{string.Concat(DebugInfo.Select(info => $"\n  {info.Key}: {info.Value}"))}");
        session.Send(new LoggedClientError(LogID));
    }
}

internal sealed record LoggedClientError(Guid LogID);
