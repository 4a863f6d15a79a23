using vantrel.commands;
using vantrel.quests.messages;

namespace vantrel.quests.views;

/// <summary>Lets the player exchange a quest, once a day.</summary>
public sealed class RerollButtonQuestRenderer : Subscriber<RerollData>
{
    [Authored]
    private SceneObject rerollbutton = null!;

    private VantrelDailyQuests dailyQuests = null!;

    public bool CanReroll => Model is { MayReroll: true } && dailyQuests.CanReroll && Model.GetOne<QuestData>() is { IsOnBoardingQuest: false };

    public void Reroll()
    {
        if (CanReroll)
        {
            CommandUtil.Execute(new AskServer<QuestRerolled, QuestRerollError>(new RerollQuest(Model!.GetOne<QuestData>().ID), static error => error.Reason?.ID)
                .Then(static asked => asked.IsUnanswered, dailyQuests.UpdateRerollTime));

            // A second one that is pressed before the answer comes would only be refused.
            dailyQuests.UpdateRerollTime();
        }
    }

    protected override void start() => dailyQuests = VantrelDailyQuests.Find();

    protected override void update()
    {
        base.update();
        rerollbutton.SetActive(CanReroll);
    }
}
