/*
 * Carries changes to texts by key; the command made here reads a null list as empty, and removes
 * the deleted keys before it sets new texts.
 */
namespace vantrel.content.messages;

/// <summary>Texts that players read.</summary>
public sealed class LocalizationContentData : ContentData
{
    [JsonName("added")]
    public Dictionary<string, string>? AddedLoc { get; init; }

    [JsonName("deleted")]
    public string[]? DeletedLoc { get; init; }

    [JsonName("updated")]
    public Dictionary<string, string>? UpdatedLoc { get; init; }

    public override Command CreateUpdate() => new UpdateLocalizationCommand(this);
}
