using vantrel.ui.fields;

namespace vantrel.social.friends;

/// <summary>Lets the player send an invitation once he has written whom he means. He can't mean himself.</summary>
public sealed class SetSendFriendSelectableFromInput : SetSelectableFromInputFieldLength
{
    protected override bool childInputComparisons(string text) => SelfNames.Has(text);
}
