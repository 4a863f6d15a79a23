/*
 * Puts the hashes of news that an account needn't be shown into the client's own storage, once per
 * account. Begin stops if its note is set; otherwise it reads the stored JSON, adds the list where
 * it is missing, raises the storage version and sets the note. The hashes have to match those that
 * clients compute, or old news would count as unseen.
 */
using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.conversations.clientStorage;
using vantrel.server.situations;
using vantrel.server.wire;

namespace vantrel.server.news;

/// <summary>What players have seen of the news. Clients keep that with their other data; only at the beginning the server writes it.</summary>
internal static class SeenNews
{
    private const string list = "SeenQuilByteTiles";
    private const string note = "knowsNews";

    /// <summary>What there is before somebody comes is no news to them.</summary>
    public static void Begin(LocalServer server, Account account)
    {
        if (account.Note<bool>(note))
        {
            return;
        }

        var unseen = Situation.Of(account).UnseenNews;
        var seen = server.Content.Get<News>().All.Where(piece => !unseen.Contains(piece.Name)).Select(piece => hashOf(piece, server));
        var stored = read(account.Note<string>(SetClientStorage.Note) ?? "{}");

        if (!stored.ContainsKey(list))
        {
            // Serialised twice: the value is a string that holds the array's text, such as
            // "[12,-7]", and not an array.
            stored[list] = JsonSerializer.SerializeToElement(JsonSerializer.Serialize(seen));
            account.SetNote(SetClientStorage.Note, JsonSerializer.Serialize(stored));
            account.Write(new GameAttribute(AccountAttributes.ClientStorageVersion, account.Read<int>(AccountAttributes.ClientStorageVersion) + 1));
        }

        account.SetNote(note, true);
    }

    private static Dictionary<string, JsonElement> read(string stored)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(stored)!;
        }
        catch (JsonException)
        {
            // The client can't read it either.
            return [];
        }
    }

    private static int hashOf(PieceOfNews piece, LocalServer server)
    {
        var tile = hashOf(piece.ID) ^ (hashOf(piece.Name) << 1);
        // An offer's ID goes before a tournament's; a piece with neither keeps the hash of its ID
        // and name alone.
        var about = piece.Offer?.ID ?? server.Tournaments.Held.FirstOrDefault(one => one.Of.Name == piece.Tournament)?.ID;
        return about is { } id ? unchecked(tile ^ (hashOf($"{id}") * 3)) : tile;
    }

    /// <summary>As clients count them.</summary>
    private static int hashOf(string text)
    {
        var sums = (Even: 5381, Odd: 5381);

        unchecked
        {
            for (var i = 0; i < text.Length; i++)
            {
                // Characters at even places go into one sum, those at odd places into the other.
                // For "a", Even becomes 177604, Odd stays 5381, and the result wraps round to
                // 372029373.
                sums = i % 2 == 0 ? (((sums.Even * 33) ^ text[i]), sums.Odd) : (sums.Even, (sums.Odd * 33) ^ text[i]);
            }

            return sums.Even + (sums.Odd * 1566083941);
        }
    }
}
