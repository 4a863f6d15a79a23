using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.wire;

namespace vantrel.server.campaigns;

/// <summary>A match against somebody whom players know.</summary>
internal abstract record Encounter(string Name) : OwnMatch(Name)
{
    /// <summary>Whose picture and name the computer has.</summary>
    public required Belonging Opponent { get; init; }

    public override IEnumerable<GameAttribute> Attributes =>
    [
        .. base.Attributes,
        new(CardAttributes.Name, new LocalizableText(TextKeys.NameOf(Opponent.Number))),
        new(CardAttributes.Picture, Pictures.Of(Opponent)),
        new(CardAttributes.Description, new LocalizableText(StoryKey)),
        new(CampaignAttributes.CanBeRepeated, true),
        new(CampaignAttributes.Sound, Sound),
    ];

    /// <summary>The name of what players hear of the opponent where they meet them.</summary>
    public string Sound => Opponent.Colors is [var color, ..] ? $"spell/{color}".ToLowerInvariant() : "ui/tick";

    public string StoryKey => KeyOf("story");

    /// <summary>All texts that somebody has to write for it.</summary>
    public virtual IEnumerable<string> OwnTexts => [StoryKey];

    /// <summary>What players read of it stands with the texts of the campaigns.</summary>
    protected string KeyOf(string text) => $"road.{Name.Replace(' ', '-').ToLowerInvariant()}.{text}";
}
