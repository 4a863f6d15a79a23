using vantrel.cards.archetypes;
using vantrel.context;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.ui.lists;

namespace vantrel.looks.choices;

/// <summary>Has all pictures from which the player chooses one.</summary>
public sealed class AvatarChoiceDataInit : Component
{
    [Authored]
    private ItemList avatarItemList = null!;

    /// <summary>Leads back from the screen. New players have to choose.</summary>
    [Authored]
    private SceneObject back = null!;

    protected override void OnStarted()
    {
        DataComposition[] avatars = [.. PresentAvatarChoice.FindAvatars().Select(static avatar => avatar.Composition!)];
        var mine = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.AvatarID).Value;
        var selection = new SelectedData(Array.Find(avatars, avatar => avatar.GetOne<ArchetypeComponent>().ArchetypeID == mine) ?? avatars.FirstOrDefault());

        back.SetActive(mine is not null);

        // Before the rows, which look for what is selected.
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(selection);
        avatarItemList.SetData(avatars);
        ContextObjectUtil.GetContextObjectByComponent<PlayerDataSelection>(PresentAvatarChoice.ContextName)?.SelectedData = selection.Selected;
    }
}
