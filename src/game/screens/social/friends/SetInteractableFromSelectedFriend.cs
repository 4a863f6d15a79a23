using vrk.core.data;
using vrk.engine.ui;

namespace vantrel.social.friends;

/// <summary>Lets its control be used only while a friend is selected, not somebody who only wants to be one.</summary>
public sealed class SetInteractableFromSelectedFriend : VersionedSubscriber<SelectedData>
{
    protected override void dirtyUpdate() =>
        this.GetComponentOrThrow<Selectable>().Interactable = Model!.Selected is { } selected && selected.Has<Friend>() && !selected.Has<FriendInvite>();
}
