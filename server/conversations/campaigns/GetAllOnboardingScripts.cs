using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.sessions;
using vantrel.server.tips;

namespace vantrel.server.conversations.campaigns;

/// <summary>Asks what is said to players who see a screen for the first time. Whoever isn't new has heard it.</summary>
internal sealed class GetAllOnboardingScripts : Request
{
    protected override void Answer(Session session, Account account) => session.Send(new ListOnboardingScripts(
        Progress.IsNewcomer(account, session.Server) ? [.. session.Server.Content.Get<Lines>().All] : []));
}

internal sealed record ListOnboardingScripts(OnboardingEntry[] OnboardingScripts);
