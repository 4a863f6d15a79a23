using System.Globalization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.conversations.friends;
using vantrel.server.conversations.matches;
using vantrel.server.texts;

namespace vantrel.server.friends;

/// <summary>What friends whom the computer plays say to players.</summary>
internal sealed class CompanionTalk(LocalServer server, Companions companions)
{
    private readonly Lock turn = new();

    /// <summary>Where each is in what they have to say to a player, so that nobody hears the same twice in a row.</summary>
    private readonly Dictionary<(Guid Companion, Guid Player), int> said = [];

    /// <summary>What a player has heard from each when they did something. The next time they say something else.</summary>
    private readonly HashSet<(Guid Companion, Guid Player, string Deed)> explained = [];

    /// <summary>A player has said something, and gets an answer after a while.</summary>
    public void Hear(Companion companion, Account player, string message, string? purpose) =>
        _ = companions.AfterThinking(() => Answer(companion, player, message, purpose));

    /// <summary>Says what there is to say to a message, and does what it asks for.</summary>
    public void Answer(Companion companion, Account player, string message, string? purpose)
    {
        if (!server.Friends.Are(player, companions.AccountOf(companion)))
        {
            return;
        }

        var language = server.Registry.Of(player)?.Language;

        if (purpose == "Deck")
        {
            var card = DeckText.FinestOf(message, server.Cards.Set);
            say(companion, player, card is null
                ? find(language, companion, "says.1")
                : string.Format(CultureInfo.InvariantCulture, find(language, companion, "deck"), $"[{nameOf(TextKeys.NameOf(card.Number), language) ?? card.Name}]"));
            return;
        }

        var deed = companion.Hears.FirstOrDefault(one => one.Words.Any(word => isSaid(word, message))).Deed;
        say(companion, player, deed is null || !isFirst(companion, player, deed) ? next(companion, player, language) : find(language, companion, deed));

        if (deed == "shares")
        {
            say(companion, player, DeckText.Of(companion.Deck, nameOf(TextKeys.NameOf(companion.Deck), language) ?? companion.Deck.Name), "Deck");
        }
        else if (deed == "challenges")
        {
            _ = companions.After(TimeSpan.FromSeconds(1.5), () => companions.Challenges.Ask(companion, player));
        }
    }

    /// <summary>Whether a word of the message begins like this one. Languages without spaces have no words to look for.</summary>
    private static bool isSaid(string word, string message)
    {
        var at = message.IndexOf(word, StringComparison.OrdinalIgnoreCase);

        while (at > 0 && char.IsLetter(message[at - 1]) && char.GetUnicodeCategory(word[0]) != UnicodeCategory.OtherLetter)
        {
            at = message.IndexOf(word, at + 1, StringComparison.OrdinalIgnoreCase);
        }

        return at >= 0;
    }

    private bool isFirst(Companion companion, Account player, string deed)
    {
        lock (turn)
        {
            return explained.Add((companion.ID, player.ID, deed));
        }
    }

    private string next(Companion companion, Account player, string? language)
    {
        var texts = server.Content.Get<Texts>().In(Texts.English)["friends"];
        var count = texts.Keys.Count(key => key.StartsWith($"{companion.Key}.says.", StringComparison.Ordinal));

        lock (turn)
        {
            var number = said[(companion.ID, player.ID)] = said.TryGetValue((companion.ID, player.ID), out var last)
                ? (last % count) + 1
                : server.Chance.Next(count) + 1;
            return find(language, companion, FormattableString.Invariant($"says.{number}"));
        }
    }

    private string find(string? language, Companion companion, string key) => server.Content.Get<Texts>().Find(language, "friends", $"{companion.Key}.{key}");

    /// <returns>Null where that language has none of its own.</returns>
    private string? nameOf(string key, string? language) =>
        server.Content.Get<Texts>().In(language ?? Texts.English).GetValueOrDefault(Texts.Cards)?.GetValueOrDefault(key);

    /// <param name="purpose">"Deck" for one, as players send theirs.</param>
    private void say(Companion companion, Account player, string text, string? purpose = null) => server.Notices.Send(
        player,
        new NotifyPrivateChat(
            new ChatUserInfo(companion.ID, companion.Name), ChatUserInfo.Of(player), text, purpose, server.Time.GetUtcNow().ToUnixTimeMilliseconds()));
}
