using vantrel.analytics;
using vrk.core.account;
using vrk.core.ui.prompts;
using vrk.engine.ui;

namespace vantrel.profile;

/// <summary>Asks the player what they like best. Who closes it without an answer likes what they did before.</summary>
public sealed class PlayerTypeChoicePrompt(PlayerTypes chosen) : ChoicePrompt<PlayerTypes>(
    [PlayerTypes.Warrior, PlayerTypes.Explorer, PlayerTypes.Mystic, PlayerTypes.Tinker, PlayerTypes.Unknown]), IDismissablePrompt
{
    public void Dismiss() => Resolve(chosen);
}

/// <summary>Takes the answer, and marks that of the last time.</summary>
public sealed class PlayerTypeChoicePromptBehaviour : ChoicePromptBehaviour<PlayerTypes>
{
    protected override void initialize()
    {
        var buttons = new List<PlayerTypeChoiceButton>();
        Object.GetComponentsInChildren(buttons);
        var chosen = AccountProvider.Find().Account.GetPlayerType();
        buttons.ForEach(button => button.SetChosen(chosen));
    }
}

/// <summary>For a button that stands for one answer.</summary>
public sealed class PlayerTypeChoiceButton : Component
{
    [Authored]
    private PlayerTypes playerType = PlayerTypes.Unknown;

    /// <summary>Shows on what the player said the last time.</summary>
    [Authored]
    private SceneObject? mark;

    public string Type => $"{playerType}";

    /// <summary>Whether the player has said so the last time.</summary>
    public bool IsMarked => mark.Exists() && mark.ActiveSelf;

    public void Event_OnClick()
    {
        AnalyticsManager.LogSceneChangeMessage($"PlayerTypeChoice_{playerType}");
        Object.GetComponentInParents<PlayerTypeChoicePromptBehaviour>()!.Event_Resolve(playerType);
    }

    internal void SetChosen(PlayerTypes chosen)
    {
        if (mark.Exists())
        {
            mark.SetActive(chosen == playerType);
        }
    }
}
