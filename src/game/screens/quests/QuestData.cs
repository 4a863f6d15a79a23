using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.collection;
using vrk.core.ids;

namespace vantrel.quests;

/// <summary>What makes a goal a quest.</summary>
public sealed class QuestData(AchievementID id, LocalizableText? name, ReadOnlyAttributes attributes) : VersionedDataComponent
{
    /// <summary>With which the tags begin that name a way to play.</summary>
    private const string hint = "Hint";

    private static readonly string[] untagged = [""];

    private readonly Attribute<LocalizableText> description = attributes.GetAttribute(VantrelAttributes.Description);
    private readonly Attribute<bool?> isDailyQuest = attributes.GetAttribute(VantrelAttributes.DailyQuest);
    private readonly Attribute<RewardDefinition[]> rewards = attributes.GetAttribute(VantrelAttributes.Rewards);
    private readonly Attribute<bool?> pvponly = attributes.GetAttribute(VantrelAttributes.PVPOnly);
    private readonly Attribute<int?> onboardingQuestNumber = attributes.GetAttribute(VantrelAttributes.OnboardingQuestNumber);
    private readonly Attribute<string[]> uiHintTags = attributes.GetAttribute(VantrelAttributes.UIHintTags);

    public AchievementID ID => id;

    public string Name => name?.DisplayText ?? "";

    public string Description => description.Value is { } text ? L.LT(text.DisplayText) : "";

    public bool IsDailyQuest => isDailyQuest.Value == true;

    /// <summary>Whether only matches against other players count.</summary>
    public bool PvpOnly => pvponly.Value == true;

    /// <summary>Whether it is one of a beginner's, which stay.</summary>
    public bool IsOnBoardingQuest => onboardingQuestNumber.Value is not null;

    public RewardDefinition[] Rewards => rewards.Value ?? [];

    public string RewardType => Rewards is [var first, ..] ? first.RewardType ?? "" : "";

    /// <summary>What else on the home screen has to do with it.</summary>
    public string[] UIHintTags => uiHintTags.Value ?? untagged;

    /// <summary>The only way to play that counts; null if there are several.</summary>
    public GameModes? Place => UIHintTags is [var tag] && tag.StartsWith(hint, StringComparison.Ordinal)
        && EnumUtil.TryParse(tag[hint.Length..], out GameModes mode) ? mode : null;

    public override string ToString() => $"QuestData\n ID: {id}\n  Name: {Name} ({name?.ID})\n  ";
}
