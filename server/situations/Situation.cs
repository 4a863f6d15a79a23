using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.matches.records;

namespace vantrel.server.situations;

/// <summary>
/// A state of an account to begin with, so that nobody has to play up to it first. Each class of this kind is one, and its
/// name in words, like "new-player", chooses it.
/// </summary>
internal abstract class Situation
{
    private const string note = "situation";

    public static readonly IReadOnlyDictionary<string, Situation> All = Parts.Find<Situation>().ToDictionary(situation => situation.Name);

    public string Name => string.Concat(GetType().Name.Select((letter, i) =>
        char.IsUpper(letter) ? (i > 0 ? "-" : "") + char.ToLowerInvariant(letter) : letter.ToString()));

    public static Situation Named(string name) => All.TryGetValue(name, out var found)
        ? found
        : throw new ArgumentException($"There is no situation \"{name}\", but {string.Join(", ", All.Keys)}.");

    /// <summary>The one that the account began in.</summary>
    public static Situation Of(Account account) => account.Note<string>(note) is { } name && All.TryGetValue(name, out var found) ? found : All["new-player"];

    /// <summary>The colour of the totem with which the player has begun; none if they are still to choose one.</summary>
    public virtual Color? FirstTotem => Color.Primal;

    /// <summary>The names of the news that the player hasn't seen.</summary>
    public virtual IReadOnlyList<string> UnseenNews => [];

    /// <summary>Has an account that was just made begin in it.</summary>
    public void Begin(Account account)
    {
        account.SetNote(note, Name);
        Prepare(account);
    }

    /// <summary>Is given an account that was just made.</summary>
    public abstract void Prepare(Account account);

    /// <summary>The decks that the account has beside those of everybody.</summary>
    public virtual IEnumerable<SerializableDeck> DecksOf(Edition cards) => [];

    /// <summary>How a match of a campaign begins for such an account.</summary>
    public virtual MatchSetup Shorten(MatchSetup match, CardSet cards) => match;

    /// <summary>What is in the ledger before the first sign-in, where that isn't what everybody gets. It may be of whatever the content has then.</summary>
    public virtual IReadOnlyList<Change> Purse(LiveContent content) => content.Get<Economy>().Beginning;
}
