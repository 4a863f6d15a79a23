using System.Security.Cryptography;
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.texts;

/// <summary>Asks for the texts that are new or have changed. They are English, whatever the player's language.</summary>
internal sealed class GetAllLocalizationReleases : Request
{
    [JsonPropertyName("Locale")]
    public required string Locale { get; init; }

    /// <summary>Of the releases that the client keeps, among others.</summary>
    [JsonPropertyName("KeyedChecksums")]
    public Dictionary<string, string> KeyedChecksums { get; init; } = [];

    protected override void Answer(Session session, Account account)
    {
        var cards = LocalizationRelease.Of(session.Server.Cards.Present.Definitions.Texts);
        session.Send(new AllLocalizationReleases(
            Locale, KeyedChecksums.GetValueOrDefault("cards") == cards.Md5 ? [] : new() { ["cards"] = cards }, cards.Md5));
    }
}

/// <param name="Releases">By name; the client keeps those that are missing.</param>
internal sealed record AllLocalizationReleases(
    [property: JsonPropertyName("Locale")] string Locale,
    [property: JsonPropertyName("Releases")] Dictionary<string, LocalizationRelease> Releases,
    [property: JsonPropertyName("Version")] string Version);

internal sealed record LocalizationRelease(
    [property: JsonPropertyName("Md5")] string Md5,
    [property: JsonPropertyName("LocalizationList")] Localization[] LocalizationList)
{
    public static LocalizationRelease Of(IReadOnlyDictionary<string, string> texts)
    {
        Localization[] list = [.. texts.Select(text => new Localization(text.Key, text.Value))];
        return new LocalizationRelease(Convert.ToHexStringLower(MD5.HashData(Json.Write(list))), list);
    }
}

internal sealed record Localization(
    [property: JsonPropertyName("Key")] string Key,
    [property: JsonPropertyName("Value")] string Value);
