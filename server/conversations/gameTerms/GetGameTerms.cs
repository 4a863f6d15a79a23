using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.gameTerms;

/// <summary>Asks for the words of the cards.</summary>
internal sealed class GetGameTerms : Request
{
    protected override void Answer(Session session, Account account) =>
        session.Send(new GameTermsAsDict(session.Server.Cards.Set.Words.Contexts));
}

/// <param name="Dict">By what they are: keywords, statuses and so on. Clients rank them by their order.</param>
internal sealed record GameTermsAsDict(IReadOnlyDictionary<string, string[]> Dict);
