namespace vantrel.feedback;

/// <summary>What a letter of a player is about.</summary>
public enum FeedbackType
{
    General = 0,
    BugReport = 1,
    CardFeedback = 2,
    Suggestion = 3,
}

/// <summary>For a switch with which the player says what their letter is about. Those who read it know each kind by one name, in every language.</summary>
public sealed class SetFeedbackTypeOnSelect : Component
{
    [Authored]
    private FeedbackType typeToSet;

    [Authored]
    private FeedbackMediator mediator = null!;

    public void Event_SetSelectedFeedbackType(bool isOn)
    {
        if (isOn)
        {
            mediator.SetFeedbackCategory(typeToSet switch
            {
                FeedbackType.BugReport => "Bug Report",
                FeedbackType.CardFeedback => "Card Feedback",
                FeedbackType.Suggestion => "Suggestion",
                _ => "General Feedback",
            });
        }
    }
}
