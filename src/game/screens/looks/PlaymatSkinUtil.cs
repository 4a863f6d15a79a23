using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.looks;

public static class PlaymatSkinUtil
{
    /// <summary>The board of those who never chose one.</summary>
    public static readonly ArchetypeID DefaultPlaymatSkinID = new("604e4da5-b5e3-4644-a048-2099dc391f33");

    /// <summary>The boards on which the player plays, in the order in which they were chosen. There is always one.</summary>
    public static List<ArchetypeID> GetSelectedPlaymatSkinIDs(IHasAttributes account) =>
        account.GetAttribute(VantrelAttributes.SelectedPlaymatSkins).Value is { Length: > 0 } chosen ? [.. chosen] : [DefaultPlaymatSkinID];
}
