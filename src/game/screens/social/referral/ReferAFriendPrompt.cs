using vrk.core.ui.prompts;

namespace vantrel.social.referral;

/// <summary>Has the player bring a friend to the game.</summary>
/// <param name="email">Where that friend gets mail; empty if nobody has said.</param>
public sealed class ReferAFriendPrompt(string email) : DismissablePrompt, IPromptWithData
{
    public string Email => email;

    public DataComposition PromptData { get; } = new(new BasicName(email));
}
