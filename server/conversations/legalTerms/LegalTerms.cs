using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.texts;

namespace vantrel.server.conversations.legalTerms;

/// <summary>Terms that players accept before they play, and again when there is a new version.</summary>
internal sealed record LegalTerms(string Name, int Version)
{
    public static readonly LegalTerms Eula = new("eula", 1);

    public static readonly LegalTerms PrivacyPolicy = new("privacyPolicy", 1);

    /// <summary>Players read them before they get any other texts.</summary>
    public string TextFor(Session session) => session.Server.Content.Get<Texts>().Find(session.Language, "terms", $"terms.{Name}");

    public bool AreAcceptedBy(Account account) => account.Note<int>(Name) >= Version;

    public void Accept(Account account) => account.SetNote(Name, Version);
}
