using vantrel.ui.fields;

namespace vantrel.social.friends;

/// <summary>Lets the player send an invitation once they have written whom they mean. They can't mean themselves.</summary>
public sealed class SetSendFriendSelectableFromInput : SetSelectableFromInputFieldLength
{
    protected override bool childInputComparisons(string text) => SelfNames.Has(text);
}
