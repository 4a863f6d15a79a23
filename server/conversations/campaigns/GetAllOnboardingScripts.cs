using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.campaigns;

/// <summary>Asks what is said to players who see a screen for the first time. No screen has anything of that kind.</summary>
internal sealed class GetAllOnboardingScripts : Request
{
    protected override void Answer(Session session, Account account) => session.Send(new ListOnboardingScripts([]));
}

internal sealed record ListOnboardingScripts(object[] OnboardingScripts);
