using vantrel.social.friends;
using vrk.core.ui.prompts;

namespace vantrel.social;

/// <summary>Has the player choose some of the friends who are there.</summary>
/// <param name="data">Has the friends, and the name of what it is about.</param>
public sealed class FriendSelectPrompt(DataComposition data) : DismissablePrompt, IPromptWithData, IResolvablePrompt<IReadOnlyList<Friend>>
{
    public DataComposition PromptData => data;

    /// <summary>Null or empty for nobody.</summary>
    public IReadOnlyList<Friend>? Result { get; private set; }

    public void Resolve(IReadOnlyList<Friend> result)
    {
        Result = result;
        Dismiss();
    }
}
