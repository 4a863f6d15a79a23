/*
 * Sends the texts of one locale as releases, one for each topic, and leaves out those that the
 * client has already. Every release is built and its checksum taken before the client's own
 * checksums are looked at. The answer goes out even if no release is left in it.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.texts;
using vantrel.server.wire;

namespace vantrel.server.conversations.texts;

/// <summary>Asks for the texts in the player's language that are new or have changed.</summary>
internal sealed class GetAllLocalizationReleases : Request
{
    [JsonPropertyName("Locale")]
    public required string Locale { get; init; }

    /// <summary>Of the releases that the client keeps, among others.</summary>
    [JsonPropertyName("KeyedChecksums")]
    public Dictionary<string, string> KeyedChecksums { get; init; } = [];

    protected override void Answer(Session session, Account account)
    {
        var releases = session.Server.Content.Get<Texts>().In(Locale)
            .ToDictionary(topic => topic.Key, topic => LocalizationRelease.Of(topic.Value));
        // Made of the checksums of all releases, before any are left out, so the version doesn't
        // depend on what the client has.
        var version = Json.ChecksumOf(releases.Values.Select(release => release.Md5))[..8];

        // A release that the client doesn't name yields null here, which differs from its
        // checksum, so it is sent. Names that the server doesn't know have no effect.
        session.Send(new AllLocalizationReleases(
            Locale, releases.Where(release => KeyedChecksums.GetValueOrDefault(release.Key) != release.Value.Md5).ToDictionary(), version));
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
        // Taken of the list in the order in which the dictionary yields it.
        return new LocalizationRelease(Json.ChecksumOf(list), list);
    }
}

internal sealed record Localization(
    [property: JsonPropertyName("Key")] string Key,
    [property: JsonPropertyName("Value")] string Value);
