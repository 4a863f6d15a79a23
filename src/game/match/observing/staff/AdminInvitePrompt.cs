/*
 * Keeps both names in one Tuple, so that they arrive together. Until Resolve is called, Result is
 * null and both names read as empty.
 */
using vantrel.data;
using vrk.core.ui.prompts;

namespace vantrel.match.observing.staff;

/// <summary>Asks for the names of two players.</summary>
public sealed class AdminInvitePrompt : DismissablePrompt, IResolvablePrompt<Tuple<string, string>>, IPromptWithData
{
    /// <summary>Null until there is an answer.</summary>
    public Tuple<string, string>? Result { get; private set; }

    public string Player1Name => Result?.Item1 ?? "";

    public string Player2Name => Result?.Item2 ?? "";

    public DataComposition PromptData { get; } = new(
        new BasicName(L.LT("adminObserver.invite.title")), new BasicDescription(L.LT("adminObserver.invite.body")));

    public void Resolve(Tuple<string, string> result)
    {
        // Set before the dismissal, so that whoever waits for the prompt to close finds the
        // answer.
        Result = result;
        Dismiss();
    }
}
