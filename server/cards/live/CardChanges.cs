using System.Globalization;
using vantrel.server.accounts;
using vantrel.server.notifications;

namespace vantrel.server.cards.live;

/// <summary>Players hear of cards that do something else than when they were last here.</summary>
internal static class CardChanges
{
    private const string note = "cardsSeen";

    /// <summary>Whoever comes for the first time has seen all cards as they are.</summary>
    public static void Note(Account account, CardSet cards)
    {
        var seen = account.Note<Dictionary<Guid, string>>(note);
        var now = cards.Cards.ToDictionary(static card => card.ID, printOf);

        if (seen is not null && seen.Count == now.Count && now.All(card => seen.GetValueOrDefault(card.Key) == card.Value))
        {
            return;
        }

        account.SetNote(note, now);
        Guid[] changed = [.. now.Where(card => seen?.TryGetValue(card.Key, out var before) == true && before != card.Value).Select(static card => card.Key)];

        if (changed.Length > 0)
        {
            Notices.Keep(account, new CardsChanged(changed));
        }
    }

    /// <summary>Its numbers and rules in short. Its name, picture and story may change without a word.</summary>
    private static string printOf(Card card) => StableID.Of(string.Create(
        CultureInfo.InvariantCulture,
        $"{card.Kind} {card.Rarity} {card.IsFast} {card.Cost} {string.Join(',', card.Influence)} {card.Strength}/{card.Health} {string.Join(',', card.Subtypes)} {string.Join(',', card.Keywords.Select(static keyword => keyword.ID))} {string.Join('|', card.Abilities.Select(static ability => ability.Text))}"))
        .ToString("N")[..8];
}

internal sealed record CardsChanged(Guid[] ArchetypeIDs);
