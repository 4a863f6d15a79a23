using vantrel.prompts;
using vrk.engine.drawing;

namespace vantrel.campaigns.nights;

/// <summary>Tells the player what nights are.</summary>
public sealed class DisplayChapterBattleExplanationPromptOnSelect : Component
{
    public void Event_DisplayPrompt() => CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new ChapterBattleExplanationPrompt()));
}

/// <summary>Marks the way to the chapters of nights while there is one to buy that the player hasn't seen, or one that they have begun.</summary>
public sealed class DisplayImageFromNewChapterAvailable : Component
{
    [Authored]
    private SceneObject marker = null!;

    [Authored]
    private Text note = null!;

    protected override void OnStarted()
    {
        var nights = Finder.FindOrThrow<HandleChapterBattleData>();
        marker.SetActive(nights.HaveNewChapterAvailable || nights.HaveChapterInProgress);
        note.Key = nights.HaveNewChapterAvailable ? "night.new" : "night.begun";
    }
}
