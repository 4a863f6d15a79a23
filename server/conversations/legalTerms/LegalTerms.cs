using vantrel.server.accounts;

namespace vantrel.server.conversations.legalTerms;

/// <summary>Terms that players accept before they play, and again when there is a new version.</summary>
internal sealed record LegalTerms(string Name, int Version, string Text)
{
    public static readonly LegalTerms Eula = new("eula", 1, """
        Licence agreement of the local server

        This server runs on your own machine, for playing, developing and testing. Nothing you do here counts anywhere else, and no purchase costs money.
        """);

    public static readonly LegalTerms PrivacyPolicy = new("privacyPolicy", 1, """
        Privacy policy of the local server

        Your accounts, decks and progress stay in one file on this machine. Nobody else receives them.
        """);

    public bool AreAcceptedBy(Account account) => account.Note<int>(Name) >= Version;

    public void Accept(Account account) => account.SetNote(Name, Version);
}
