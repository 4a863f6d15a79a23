using vantrel.context;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.ui.prompts;
using vrk.engine.drawing;

namespace vantrel.campaigns.nights;

/// <summary>Tells of a night before it is played.</summary>
public sealed class ChapterBattleIntroPrompt(DataComposition night) : DismissablePrefabPrompt(nameof(ChapterBattleIntroPrompt), night)
{
    /// <summary>Whether the player wants to play it.</summary>
    public bool ShouldBeginBattle { get; private set; }

    public void ConfirmBattle()
    {
        ShouldBeginBattle = true;
        Dismiss();
    }
}

public sealed class ChapterBattleIntroPromptBehavior : PromptBehaviour<ChapterBattleIntroPrompt>
{
    /// <summary>On the button that leads away. Whoever has chosen the night on its own screen puts nothing off.</summary>
    [Authored]
    private Text laterLabel = null!;

    public void Event_ConfirmBattle() => Prompt!.ConfirmBattle();

    public void Event_ShowChapterLater() => Prompt!.Dismiss();

    protected override void initialize() =>
        laterLabel.Key = Prompt!.PromptData.Has<ChapterBattleNodeIndexData>() ? "prompt.generic.cancel" : "chapterbattle.later.button";
}

/// <summary>Tells what has come of a night that was won.</summary>
public sealed class ChapterBattleOutroPrompt(DataComposition night) : DismissablePrefabPrompt(nameof(ChapterBattleOutroPrompt), night)
{
    public override void Dismiss()
    {
        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat)
        {
            Finder.FindOrThrow<HandleChapterBattleData>().Refresh();
        }

        base.Dismiss();
    }
}

/// <summary>Tells what nights are.</summary>
public sealed class ChapterBattleExplanationPrompt() : DismissablePrefabPrompt(nameof(ChapterBattleExplanationPrompt));

/// <summary>Has the player buy a chapter.</summary>
public sealed class ChapterBattlePurchasePrompt(DataComposition chapter) : DismissablePrefabPrompt(nameof(ChapterBattlePurchasePrompt), chapter)
{
    public bool PurchaseCompleted { get; private set; }

    public void DismissWithPurchase()
    {
        PurchaseCompleted = true;
        Dismiss();
    }
}
