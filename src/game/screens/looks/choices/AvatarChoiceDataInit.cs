using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.navigation;
using vantrel.profile;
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

    protected override void OnStarted()
    {
        DataComposition[] avatars = [.. PresentAvatarChoice.FindAvatars().Select(static avatar => avatar.Composition!)];
        var mine = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.AvatarID).Value;
        var selection = new SelectedData(Array.Find(avatars, avatar => avatar.GetOne<ArchetypeComponent>().ArchetypeID == mine) ?? avatars.FirstOrDefault());

        // Before the rows, which look for what is selected.
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(selection);
        avatarItemList.SetData(avatars);
        ContextObjectUtil.GetContextObjectByComponent<PlayerDataSelection>(PresentAvatarChoice.ContextName)?.SelectedData = selection.Selected;
    }
}

/// <summary>Tells a row at the beginning whether it is the selected one.</summary>
public sealed class AvatarSelectItem : Subscriber<ArchetypeComponent>
{
    /// <summary>That of the list.</summary>
    [Authored]
    private SubscriptionProvider? selectedDataProvider;

    [Authored]
    private SceneEvent onSelectedAtStart = new();

    protected override void modelChanged()
    {
        var list = selectedDataProvider.Exists() ? selectedDataProvider : SubscriptionProvider.GetParentProvider(this);

        if (list.Data?.TryGetOne<SelectedData>()?.Selected?.TryGetOne<ArchetypeComponent>()?.ArchetypeID == Model!.ArchetypeID)
        {
            onSelectedAtStart.Invoke();
        }
    }
}

/// <summary>For the button with which players change their picture on their own page.</summary>
public sealed class EditAvatarButton : Component
{
    private Command? running;

    public void Click()
    {
        if (running is null or { Completed: true })
        {
            running = choose().AsCommand();
            CommandUtil.Execute(running);
        }
    }

    private static System.Collections.IEnumerator choose()
    {
        var choice = new PresentAvatarChoice();
        yield return choice;

        if (choice.ChosenAvatar is { } avatar)
        {
            yield return new SetPlayerAccountAvatar(avatar);
        }

        // Something else may have led the player on, such as a friend who wants to play.
        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.AvatarChoice)
        {
            yield return new SceneTransition(VtrScenes.Profile);
        }
    }
}
