using vantrel.notices;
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
            CommandUtil.Execute(new WriteToSessionAndAwaitResponse<QuestRerolled, QuestRerollError>(
                SessionProvider.Find(), new RerollQuest(Model!.GetOne<QuestData>().ID))
                .Then(tellFailure));

            // A second one that is pressed before the answer comes would only be refused.
            dailyQuests.UpdateRerollTime();
        }
    }

    protected override void start() => dailyQuests = VantrelDailyQuests.Find();

    private void tellFailure(WriteToSessionAndAwaitResponse<QuestRerolled, QuestRerollError> asked)
    {
        if (asked.FailureResponse?.Reason is { } reason)
        {
            Toaster.Refuse(reason.ID);
        }
        else if (asked.SuccessResponse is null && SessionProvider.Find().Initialized)
        {
            Toaster.Refuse(RequestCommand.LATE);
            dailyQuests.UpdateRerollTime();
        }
    }

    protected override void update()
    {
        base.update();
        rerollbutton.SetActive(CanReroll);
    }
}
